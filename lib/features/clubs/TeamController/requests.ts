import { wait } from '../../../../platform/clock.ts';
import * as Config from '../../../core/Config.ts';
import * as GameSync from '../../../core/GameSync/index.ts';
import * as User from '../../../core/identity/User/index.ts';
import * as Log from '../../../core/Log.ts';
import { chatServer } from '../../../core/requests/Controller.ts';
import * as Analytics from '../../../core/tracking/Analytics.ts';
import * as Util from '../../../core/Util/index.ts';
import * as ScreenLoader from '../../../widgets/ScreenLoader.ts';
import * as TeamConfig from '../TeamConfig.ts';
import { isUserInTeam, team } from './state.ts';

/*
 * The servers hear of one thing at a time. What the player asks for may take several requests: to join a club, they first
 * leave theirs.
 */

/** What the servers are told: a club as the player has described it, and whatever else a request is about. */
export type Info = Readonly<Record<string, string>>;
export type Answer = Readonly<Record<string, string>>;

/** What the player has asked for. */
let isBusy = false;
/** What the game does by itself. The player needn't know of it. */
let upkeep: Promise<void> | undefined;
let nextUpkeep: (() => Promise<void>) | undefined;

/** Does what the player asks for, unless something else is on its way. Tells whether it has begun. */
export function begin(task: () => Promise<void>): boolean {
  if (isBusy) return false;
  isBusy = true;
  run(task);
  return true;
}

async function run(task: () => Promise<void>): Promise<void> {
  try {
    await upkeep;
    await becomeKnown();
    await task();
  } finally {
    isBusy = false;
    ScreenLoader.removeScreenLoader();
    goOn();
  }
}

/** In milliseconds. */
const PATIENCE = 10_000;

/** Goes on then, or when it has taken too long. */
async function until(isSo: () => unknown): Promise<void> {
  for (let waited = 0; !isSo() && waited < PATIENCE; waited += 200) await wait(200);
}

/** Servers refuse whoever has no account. New players get theirs in the game's first seconds: those who are faster wait. */
async function becomeKnown(): Promise<void> {
  if (!Config.refId) User.syncToServer(false, 0);
  await until(() => Config.refId);
}

/**
 * The servers let players into a club by the score that they know, and of guests they hear once a day. Before it counts,
 * they hear of it.
 */
export async function tellScore(): Promise<void> {
  GameSync.syncToServer(true);
  await until(() => !GameSync.request);
}

/** Does it once nothing else is on its way. What was to follow already is done once. */
export function whenFree(task: () => Promise<void>): void {
  nextUpkeep = task;
  goOn();
}

function goOn(): void {
  if (isBusy || upkeep || !nextUpkeep) return;
  const task = nextUpkeep;
  nextUpkeep = undefined;
  upkeep = task()
    .catch(Analytics.logException)
    .then(() => {
      upkeep = undefined;
      goOn();
    });
}

let giveUp = () => {};

/** The app around the game has named another club: what was asked about the one before needn't be waited for any more. */
export function stopWaiting(): void {
  giveUp();
}

/** What the servers answer: false when they refuse, and nothing when they can't be reached. */
export async function ask(action: string, data: Info): Promise<Answer | false | undefined> {
  const isOver = new Promise<undefined>((resolve) => {
    giveUp = () => resolve(undefined);
  });
  const reply = await Promise.race([chatServer().ask('team', action, { ...data }), isOver]);
  Log.d(`team: ${action} ${reply?.success ? 'done' : 'failed'}`);
  return reply?.success && (reply.data ?? {});
}

/** Who the player is, and the club that a request is about: as they have described it, or else their own. */
export function getObj(club: Info = describeOwn()): Record<string, string> {
  const {
    badgeUrl = '',
    creatorId = '',
    desc = '',
    joinType = '',
    leaderId = '',
    minScoreReq = '',
    teamId = '',
  } = club;
  const name = Util.getSanitizedString(club.name ?? '');
  return {
    refId: Config.refId ?? '',
    email: Config.email ?? '',
    gameId: `${Config.gid}`,
    createdAt: Config.userCreatedAt ?? '',
    trackingId: Config.trackingRefId ?? '',
    hash: Config.infoHash ?? '',
    userName: Util.getSanitizedString(Config.userName ?? ''),
    picId: Config.picId ?? '',
    network: `${Config.network ?? 0}`,
    score: `${Config.score ?? 0}`,
    teamId,
    name,
    searchName: Util.getSearchString(name),
    desc: Util.getSanitizedString(desc),
    badgeUrl,
    minScoreReq,
    joinType,
    country: Config.country || club.country || '',
    leaderId,
    creatorId,
    memberCount: club.memberCount ?? '0',
    maxMembers: `${TeamConfig.config.peek().maxMembers}`,
  };
}

function describeOwn(): Info {
  if (!isUserInTeam()) return {};
  const { badgeUrl, country, creatorId, description: desc, id, joinType, leaderId, members, minScoreReq, name } = team;
  return {
    ...{ teamId: id, name, desc, badgeUrl, country, leaderId, creatorId },
    minScoreReq: `${minScoreReq}`,
    joinType: `${joinType}`,
    memberCount: `${members.length}`,
  };
}
