import { randomInt } from 'node:crypto';
import { GIFT, GIFTS_PER_REQUEST, REQUEST_LIFETIME } from '../../wire/clubs.ts';
import type { GameServer } from '../index.ts';
import { isAwake } from '../rivals.ts';
import * as gifts from './gifts.ts';
import { say, tellOfPlayer } from './messages.ts';
import { tellOfGifts } from './pushes.ts';
import {
  type Club,
  inWeek,
  isOpen,
  keepClub,
  keepMember,
  type Member,
  type Mood,
  memberOf,
  membersOf,
  weekAt,
} from './records.ts';
import { newcomers, numberIn } from './residents.ts';
import { answerTo, lineOn, smallTalkOf } from './talk.ts';

/*
 * What residents do while nobody looks: a club lives on whenever somebody asks for it. What they will do is planned, so that
 * each answer and each hint comes in its own time.
 */

const MINUTE = 60;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

type Deed =
  | { do: 'say'; who: string; text: string }
  | { do: 'welcome'; who: string; to: string; name: string }
  | { do: 'thank' | 'greet'; who: string }
  | { do: 'cheer'; who: string; isWon: boolean }
  | { do: 'give'; who: string; to: string; expiry: number }
  | { do: 'join' };
type Plan = Deed & { id: string; at: number };

/** By "club/second/number". */
const plansOf = (server: GameServer) => server.table<Plan>('plans');

/** So many seconds from now, or after what leads to it. */
function plan(server: GameServer, club: Club, seconds: number, deed: Deed, after = server.second()): void {
  const at = Math.floor(after + seconds);
  const id = `${club.id}/${at}/${randomInt(1_000_000)}`;
  plansOf(server).set(id, { ...deed, id, at });
}

/** Whoever asks for the club waits for so much, and others with them. A month without anybody brings fewer. */
const MOST_DEEDS = 500;

/** What was to be done by now, one thing after the other: one leads to the next. */
function* duePlans(server: GameServer, club: Club): Generator<Plan> {
  for (let i = 0; i < MOST_DEEDS; i++) {
    const { value: next } = plansOf(server).each(`${club.id}/`).next();
    if (!next || next.at > server.second()) return;
    plansOf(server).delete(next.id);
    yield next;
  }
}

/** Those first who are looking at the club, and then those who are up. */
function residentsOf(server: GameServer, club: Club, but?: string): Member[] {
  const now = server.second();
  const placeOf = (member: Member) => {
    if (isOnline(member, now)) return 0;
    return member.resident && isAwake(member.resident, now) ? 1 : 2;
  };
  return membersOf(server, club)
    .filter(({ id, resident }) => resident && id !== but)
    .map((member) => ({ member, place: placeOf(member) + Math.random() }))
    .sort((a, b) => a.place - b.place)
    .map(({ member }) => member);
}

/** Somebody looks in now and then. */
export function isOnline({ id, resident }: Member, now: number): boolean {
  const visit = Math.floor(now / (20 * MINUTE)) + Number(id);
  return resident !== undefined && isAwake(resident, now) && visit % 4 === 0;
}

/** How often somebody says something by themselves, in an hour. */
const talk: Record<Mood, number> = { quiet: 0.2, chatty: 1.5, competitive: 0.5, helpful: 0.8 };

/** Lets the club's residents do what they have done since somebody last asked. */
export function live(server: GameServer, club: Club): void {
  const now = server.second();
  for (const planned of duePlans(server, club)) carryOut(server, club, planned);
  const since = Math.max(club.livedAt, now - DAY);
  if (now - since < 5 * MINUTE) return;
  if (weekAt(club.livedAt) < weekAt(now)) cheer(server, club);
  club.livedAt = now;
  keepClub(server, club);
  gifts.tidy(server, club);
  const times = Math.floor((talk[club.mood] * (now - since)) / HOUR + Math.random());
  for (const member of residentsOf(server, club).slice(0, times)) chatter(server, club, member);
}

function carryOut(server: GameServer, club: Club, deed: Plan): void {
  const member = deed.do === 'join' ? join(server, club, deed.at) : memberOf(server, club, deed.who);
  // Players speak for themselves.
  if (!member?.resident) return;
  if (deed.do === 'give') giveHint(server, club, member, deed);
  const text = wordsFor(server, club, deed);
  if (text) speakUp(server, club, member, text, deed.do === 'welcome' ? deed.to : undefined);
}

function wordsFor(server: GameServer, club: Club, deed: Deed): string | undefined {
  if (deed.do === 'say') return deed.text;
  if (deed.do === 'welcome') return lineOn(server, club, 'welcome', deed.name);
  if (deed.do === 'thank') return lineOn(server, club, 'thanks');
  if (deed.do === 'greet') return lineOn(server, club, 'hello');
  if (deed.do === 'cheer') return lineOn(server, club, deed.isWon ? 'weekWon' : 'weekLost');
}

function speakUp(server: GameServer, club: Club, member: Member, text: string, to?: string): void {
  const chats = inWeek(club.chats, weekAt(server.second()));
  club.chats = { ...chats, now: chats.now + 1 };
  say(server, club, member.id, text, to);
}

function chatter(server: GameServer, club: Club, member: Member): void {
  const topic = (['askHint', 'solved', 'solved', 'stuck', 'hello', '', '', ''] as const)[randomInt(8)];
  if (topic === 'askHint') askForHints(server, club, member);
  else speakUp(server, club, member, topic ? lineOn(server, club, topic) : smallTalkOf(server, club, member.id));
}

/** The last week is over. */
function cheer(server: GameServer, club: Club): void {
  const isWon = Math.random() < 0.6;
  for (const { id: who } of residentsOf(server, club).slice(0, randomInt(1, 4))) {
    plan(server, club, numberIn(0, HOUR), { do: 'cheer', who, isWon });
  }
}

// Hints.

function askForHints(server: GameServer, club: Club, member: Member): void {
  const expiry = server.second() + REQUEST_LIFETIME;
  speakUp(server, club, member, lineOn(server, club, 'askHint'));
  gifts.ask(server, club, member.id, ['team', GIFT, member.id, expiry, GIFTS_PER_REQUEST].join('/'));
  // Players have a while to be the first.
  planGifts(server, club, member.id, expiry, [
    [20 * MINUTE, 2 * HOUR],
    [3 * HOUR, 8 * HOUR],
    [8 * HOUR, 20 * HOUR],
  ]);
}

function planGifts(server: GameServer, club: Club, to: string, expiry: number, times: [number, number][]): void {
  const givers = residentsOf(server, club, to);
  times.forEach(([from, until], i) => {
    const who = givers[i]?.id;
    if (who) plan(server, club, numberIn(from, until), { do: 'give', who, to, expiry });
  });
}

function giveHint(server: GameServer, club: Club, member: Member, { at, expiry, to }: Plan & { do: 'give' }): void {
  const request = gifts.give(server, club, member, ['team', GIFT, member.id, expiry, to].join('/'));
  if (!request) return;
  if (Math.random() < 0.6) speakUp(server, club, member, lineOn(server, club, 'giveHint'));
  acknowledge(server, club, request, at);
}

/** Somebody has got a hint. With the last one they hear that there is something to take. */
export function acknowledge(server: GameServer, club: Club, request: gifts.Request, at?: number): void {
  if (!gifts.isFull(request)) return;
  tellOfGifts(server, club, request.from, request.givers);
  plan(server, club, numberIn(20, 90), { do: 'thank', who: request.from }, at);
}

// What players do, and what comes of it.

/** Somebody has said something to the club. */
export function answer(server: GameServer, club: Club, text: string): void {
  const reply = answerTo(server, club, text);
  const [member] = residentsOf(server, club);
  if (reply && member) plan(server, club, numberIn(5, 25), { do: 'say', who: member.id, text: reply });
}

export function help(server: GameServer, club: Club, { from, expiry }: gifts.Request): void {
  planGifts(server, club, from, expiry, [
    [15, 60],
    [MINUTE, 5 * MINUTE],
    [5 * MINUTE, 15 * MINUTE],
  ]);
}

export function welcome(server: GameServer, club: Club, { id: to, name }: Member): void {
  residentsOf(server, club)
    .slice(0, randomInt(1, 4))
    .forEach(({ id: who }, i) => {
      plan(server, club, numberIn(8, 30) + 20 * i, { do: 'welcome', who, to, name });
    });
}

/** Others find a new club, little by little. */
export function becomeKnown(server: GameServer, club: Club): void {
  for (const minutes of [1, 4, 20, 60, 180, 480, 1000, 1500, 2500, 4000, 6000, 9000]) {
    plan(server, club, minutes * MINUTE * numberIn(0.7, 1.3), { do: 'join' });
  }
}

function join(server: GameServer, club: Club, at: number): Member | undefined {
  const [member] = isOpen(server, club) ? newcomers(server, club, 1) : [];
  if (!member) return undefined;
  keepMember(server, member);
  tellOfPlayer(server, club, 'jt', member);
  plan(server, club, numberIn(10, 60), { do: 'greet', who: member.id }, at);
  for (const { from: to, expiry } of gifts.openRequests(server, club)) {
    plan(server, club, numberIn(MINUTE, 10 * MINUTE), { do: 'give', who: member.id, to, expiry }, at);
  }
  return member;
}
