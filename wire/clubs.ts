import type { Team, TeamMember } from './records/Team.ts';

/*
 * How the servers tell of clubs: as JSON objects with a short key for each field. A sync's answer leaves out what hasn't
 * changed.
 */

/** For each short key, the field that it fills. */
export type Keys<T> = Readonly<Record<string, keyof T & string>>;

export const teamKeys = {
  t: 'id',
  n: 'name',
  s: 'searchName',
  d: 'description',
  b: 'badgeUrl',
  ms: 'minScoreReq',
  j: 'joinType',
  l: 'leaderId',
  c: 'creatorId',
  ca: 'createdAt',
  lu: 'lastUpdatedAt',
  w: 'weekNumber',
  cn: 'country',
  h: 'bestWeekScore',
  ps: 'prevWeekScore',
  ph: 'prevWeekHelps',
  pc: 'prevWeekChats',
  pm: 'prevWeekMemberCount',
  /** Only in what a search has found. */
  m: 'memberCount',
} satisfies Keys<Team>;

/** The club's scores in this week come in an object of their own. */
export const scoreKeys = { s: 'weeklyScore', h: 'weeklyHelps', c: 'weeklyChats' } satisfies Keys<Team>;

export const memberKeys = {
  u: 'id',
  n: 'name',
  p: 'picId',
  e: 'network',
  r: 'rank',
  j: 'joinedAt',
  l: 'lastUpdatedAt',
  w: 'weekNumber',
  ts: 'totalScore',
  s: 'weeklyScore',
  h: 'weeklyHelps',
  ps: 'prevWeekScore',
  ph: 'prevWeekHelps',
} satisfies Keys<TeamMember>;

/** Writes a record's fields by their short keys. */
export function shorten<T>(record: T, keys: Keys<T>): Record<string, unknown> {
  return Object.fromEntries(Object.entries(keys).map(([key, name]) => [key, record[name]]));
}

/** Reads the fields that the object has. What is of another type than in the empty record counts as missing. */
export function lengthen<T extends object>(object: unknown, keys: Keys<T>, empty: T): Partial<T> {
  const short = Object(object) as Record<string, unknown>;
  const found = Object.entries(keys).filter(
    ([key, name]) => Object.hasOwn(short, key) && typeof short[key] === typeof empty[name],
  );
  return Object.fromEntries(found.map(([key, name]) => [name, short[key]])) as Partial<T>;
}

/**
 * What a sync tells beside the club's and the members' values. The player's score of the week is in their own entry of
 * "teamMembers", as a total; their helps the servers count themselves. Their chats since the last report come as `newChats`
 * with the number `chatReport`: the same number comes again until it is answered, and counts once.
 */
export interface ChatReport {
  newChats: string;
  chatReport: string;
}

/** What somebody is in their club. */
export const ranks = { leader: 1, formerLeader: 2, member: 10 } as const;

/* Rules that the app around the game tells it, and the servers keep. */

export const MOST_MEMBERS = 30;
/** Clubs choose among so many, by their numbers from 1 on. */
export const EMBLEMS = 12;
/** Coins that a new club costs. */
export const PRICE = 100;
/** What players ask their club for, and how many each time. */
export const GIFT = 'normal_hint';
export const GIFTS_PER_REQUEST = 3;
/** In seconds: how long the others can give them, and when the player may ask again. */
export const REQUEST_LIFETIME = 24 * 3600;
export const REQUEST_COOL_DOWN = 4 * 3600;
