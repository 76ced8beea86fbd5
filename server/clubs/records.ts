import { MOST_MEMBERS } from '../../wire/clubs.ts';
import type { GameServer } from '../index.ts';
import type { Rival } from '../rivals.ts';

/* What the servers know of clubs. Times are unix seconds. */

export type Mood = 'quiet' | 'chatty' | 'competitive' | 'helpful';

export interface Club {
  id: string;
  name: string;
  about: string;
  /** The emblem's id. */
  badge: string;
  /** What a player must have scored in all to join. */
  minScore: number;
  /** 1 is open to everybody. */
  joinType: number;
  country: string;
  leaderId: string;
  creatorId: string;
  createdAt: number;
  /** What a player has to pay for it, in coins, and the step in which their app has taken that. */
  price?: { coins: number; step?: string };
  mood: Mood;
  /** The best week of those that are over. */
  bestWeek: number;
  chats: Weekly;
  /** How many messages have been written; each has its number, from 1. */
  messages: number;
  /** Until then, its residents have lived. */
  livedAt: number;
}

export interface Member {
  clubId: string;
  id: string;
  name: string;
  picture: string;
  network: number;
  /** One of `ranks`. */
  rank: number;
  joinedAt: number;
  updatedAt: number;
  total: number;
  score: Weekly;
  helps: Weekly;
  /** The number of the last report of chats from each device. */
  reports: Record<string, number>;
  /** The same for what they have written. */
  written?: Record<string, number>;
  /** Of somebody who lives on this server: how they play. */
  resident?: Rival;
}

/** A count that begins anew each week. */
export interface Weekly {
  week: number;
  now: number;
  before: number;
}

const DAY = 86_400;
export const WEEK = 7 * DAY;

/** Weeks begin on Mondays; 1970 began on a Thursday. */
export const weekAt = (second: number) => Math.floor((second / DAY + 3) / 7);
export const startOf = (week: number) => (week * 7 - 3) * DAY;

/** What has never been counted. */
export const none: Weekly = { week: 0, now: 0, before: 0 };

export function inWeek(weekly: Weekly, week: number): Weekly {
  if (weekly.week === week) return weekly;
  return { week, now: 0, before: weekly.week === week - 1 ? weekly.now : 0 };
}

export function addWeekly(one: Weekly, other: Weekly, week: number): Weekly {
  const [a, b] = [inWeek(one, week), inWeek(other, week)];
  return { week, now: a.now + b.now, before: a.before + b.before };
}

export const clubsOf = (server: GameServer) => server.table<Club>('clubs');
/** Read one after the other: nobody would find a club any more once there are too many to be read at once. */
export const allClubs = (server: GameServer): Club[] => [...clubsOf(server).each('')];
/** By "club/member". */
const membersTable = (server: GameServer) => server.table<Member>('members');
/** The club of each player. */
const memberships = (server: GameServer) => server.table<string>('memberships');

export function clubOf(server: GameServer, playerId: string): Club | undefined {
  return clubsOf(server).get(memberships(server).get(playerId) ?? '');
}

/** Whether the player has founded the club and their app hasn't taken the price yet. */
export function isUnpaid({ creatorId, price }: Club, playerId: string): boolean {
  return creatorId === playerId && price !== undefined && !price.step;
}

export function keepClub(server: GameServer, club: Club): void {
  clubsOf(server).set(club.id, club);
}

export function membersOf(server: GameServer, { id }: Pick<Club, 'id'>): Member[] {
  return membersTable(server).all(`${id}/`);
}

/** Whether somebody can come in: everybody may, and there is room. */
export function isOpen(server: GameServer, club: Club): boolean {
  return club.joinType === 1 && membersOf(server, club).length < MOST_MEMBERS;
}

export function memberOf(server: GameServer, { id }: Pick<Club, 'id'>, playerId: string): Member | undefined {
  return membersTable(server).get(`${id}/${playerId}`);
}

export function keepMember(server: GameServer, member: Member): void {
  membersTable(server).set(`${member.clubId}/${member.id}`, member);
  if (!member.resident) memberships(server).set(member.id, member.clubId);
}

/** So many devices of a player are told apart. All others in the club read about them. */
const DEVICES = 20;

/** Notes the number of the last thing that a device has sent, which may be repeated. */
export function note(numbers: Record<string, number> = {}, device: string, number: number): Record<string, number> {
  const { [device]: _, ...others } = numbers;
  return Object.fromEntries([...Object.entries(others), [device, number]].slice(-DEVICES));
}

export function dropMember(server: GameServer, { clubId, id }: Member): void {
  for (const name of ['members', 'visits']) server.table(name).delete(`${clubId}/${id}`);
  memberships(server).delete(id);
}
