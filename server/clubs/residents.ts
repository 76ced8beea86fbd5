import { randomInt } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { EMBLEMS, ranks } from '../../wire/clubs.ts';
import type { GameServer } from '../index.ts';
import { follow, invite, type Rival } from '../rivals.ts';
import { seasonAt } from '../seasons.ts';
import {
  type Club,
  clubsOf,
  keepClub,
  keepMember,
  type Member,
  type Mood,
  membersOf,
  none,
  startOf,
  WEEK,
  weekAt,
} from './records.ts';

/* Members who live on this server, for somebody who plays alone on it. Clubs of their own are there from the beginning. */

/** How many puzzles a day they solve, from and to. */
const paces: Record<Mood, [number, number]> = {
  quiet: [3, 12],
  chatty: [4, 16],
  competitive: [12, 45],
  helpful: [5, 20],
};
/** One for each word. */
const POINTS_PER_PUZZLE = 6.3;
const leastScores = [0, 0, 0, 1000, 5000, 10_000];

export const numberIn = (from: number, to: number) => from + Math.random() * (to - from);
const oneOf = <T>(list: readonly T[]): T => list[randomInt(list.length)] as T;

/** The faces that the content server has. */
export const avatars = [1, 2, 3, 4, 5, 6, 7, 8].map((i) => `profile_image_${i}.png`);

/** Founds the clubs that are there before any player. */
export function settle(server: GameServer): void {
  const counts = server.table<number>('counts');
  if (counts.get('clubs')) return;
  const file = readFileSync(join(import.meta.dirname, 'clubs.json'), 'utf8');
  const described: { name: string; about: string; mood: Mood }[] = JSON.parse(file);
  counts.set('clubs', described.length);
  const now = server.second();
  for (const { name, about, mood } of described) {
    const createdAt = Math.floor(now - numberIn(3, 60) * WEEK);
    const minScore = mood === 'competitive' ? oneOf(leastScores) : 0;
    const club = newClub(server, { name, about, mood, minScore, createdAt, badge: `${randomInt(EMBLEMS) + 1}` });
    const members = newcomers(server, club, randomInt(7, 22)).map((member) => ({
      ...member,
      joinedAt: Math.floor(numberIn(createdAt, now - WEEK)),
    }));
    const [leader] = members;
    if (!leader) continue;
    Object.assign(leader, { rank: ranks.leader, joinedAt: createdAt });
    for (const member of members) keepMember(server, member);
    const week = members.reduce((sum, { resident }) => sum + weekOf(resident), 0);
    const [leaderId, bestWeek] = [leader.id, Math.floor(week * numberIn(1, 1.3))];
    keepClub(server, { ...club, leaderId, creatorId: leaderId, bestWeek });
  }
}

export function newClub(server: GameServer, details: Partial<Club>): Club {
  const now = server.second();
  const club: Club = {
    id: String(randomInt(10_000_000, 100_000_000)),
    name: '',
    about: '',
    badge: '1',
    minScore: 0,
    joinType: 1,
    country: '',
    leaderId: '',
    creatorId: '',
    createdAt: now,
    mood: 'chatty',
    bestWeek: 0,
    chats: none,
    messages: 0,
    livedAt: now,
    ...details,
  };
  return clubsOf(server).get(club.id) ? newClub(server, details) : club;
}

/** People who fit the club, ready to join. */
export function newcomers(server: GameServer, club: Club, count: number): Member[] {
  const now = server.second();
  const [slow, fast] = paces[club.mood];
  const known = membersOf(server, club).map(({ name }) => name);
  const invited = invite(
    Array.from({ length: count + known.length }, () => numberIn(slow, fast)),
    seasonAt(now),
  );
  return invited
    .filter(({ name }) => !known.includes(name))
    .slice(0, count)
    .map((resident) => ({
      clubId: club.id,
      id: resident.id,
      name: resident.name,
      picture: oneOf(avatars),
      network: 0,
      rank: ranks.member,
      joinedAt: now,
      updatedAt: now,
      total: Math.floor(club.minScore + weekOf(resident) * numberIn(1, 40)),
      score: none,
      helps: none,
      reports: {},
      resident,
    }));
}

/** What they score in a whole week: always the same. */
function weekOf(resident: Rival | undefined): number {
  return resident ? scoreBetween(resident, startOf(1), startOf(2)) : 0;
}

function scoreBetween(resident: Rival, start: number, until: number): number {
  return Math.floor(follow(resident, start, start + WEEK, until).solved * POINTS_PER_PUZZLE);
}

/** How many hints a resident gives in a week to others who live here. */
const kindnessOf = ({ id }: Rival) => Number(id) % 13;

/** How a resident is doing: in this week, in the last one, and in all. */
export function progressOf({ joinedAt, resident, total }: Member, now: number) {
  if (!resident) return undefined;
  const week = weekAt(now);
  const weeks = Math.max(0, week - weekAt(joinedAt));
  const score = scoreBetween(resident, startOf(week), now);
  const kindness = kindnessOf(resident);
  return {
    score,
    helps: Math.floor((kindness * (now - startOf(week))) / WEEK),
    total: total + score + weekOf(resident) * weeks,
    before: weeks > 0 ? { score: weekOf(resident), helps: kindness } : { score: 0, helps: 0 },
  };
}
