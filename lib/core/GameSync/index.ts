import { signal } from '@preact/signals';
import { bool, int, layout, may, type Section, section } from '../../../platform/record.ts';
import { NEEDS_ALL } from '../../../wire/refusals.ts';
import * as GameEconomy from '../GameEconomy/index.ts';
import * as User from '../identity/User/index.ts';
import { Controller } from '../requests/Controller.ts';
import type { JsonResponse } from '../requests/JsonResponse.ts';
import * as Track from '../tracking/Track/index.ts';
import * as Util from '../Util/index.ts';
import { trackSettling } from './GameSyncReqResp.ts';

/*
 * Tells the servers now and then what has changed in the game, and hears from them what has changed elsewhere.
 *
 * Coins and hints travel as changes, and each must be booked once. So a request that carries some has to be settled
 * before the next one leaves. Its reply settles it; when that is lost, GameSyncReqResp asks what has become of the
 * request, also after a restart.
 */

export interface SyncConfig {
  workerURL: string;
  /** In seconds. */
  syncInterval: number;
  isGuestUser(): boolean;
  /** Adds what the servers keep of the game to what they keep of the wallet. */
  completeGameData(data: Section): Section;
  /** Adds what goes along with every request. */
  requiredGameData(data: Section): Section;
  /** Takes in a reply. When the servers want it so, the game then goes on from the progress that they have. */
  handleGameSyncResponse(isTakeOver: boolean, data: Record<string, string>): void;
  /** Takes in the result of an earlier request, or throws. */
  handleSyncReqResponse(result: unknown): void;
  /** Answers whether the game is really kept. */
  saveDataCall(): Promise<boolean>;
}

interface Request {
  /** When it left, in unix seconds. The servers know it by this, so no two have the same, even if the clock is set back. */
  start: number;
  /** When it really left, by the device's clock. */
  leftAt: number;
  /** It carries coins or hints. */
  hasEconomyChanges: boolean;
  isPartial: boolean;
  /** All that the servers will know once they have taken it in. */
  gameObj: Section;
}

export let config: SyncConfig | undefined;
/** The request that isn't settled yet. */
export let request: Request | undefined;
/** A forced sync is waiting for that, or for the game to begin syncing. */
let isForceDue = false;

/** Guests are synced once a day. */
export const gameSyncDoneForToday = signal(false);

const saved = layout({
  localLastSync: may('localLastSync', int),
  gameSyncDoneForToday: may('gameSyncDoneForToday', bool),
  lastGameSyncTryTimestamp: may('lastGameSyncTryTimestamp', int),
  /** The servers' mark of what they had in their last reply. */
  lastSync: may('lastSync', int),
  /** What the servers know, and of which player. */
  lastGameSyncObjState: may('lastGameSyncObjState', section),
  lastReqStartTimeStamp: may('lastReqStartTimeStamp', int),
  /** That request carries coins or hints, and isn't settled. */
  reqStarted: may('reqStarted', bool),
});
let state = saved.empty();

export function init(given: SyncConfig): void {
  config ??= given;
  if (isForceDue) syncToServer(true);
}

export function saveData(): Section {
  return saved.write({
    ...state,
    gameSyncDoneForToday: gameSyncDoneForToday.peek(),
    reqStarted: Boolean(request?.hasEconomyChanges),
  });
}

export function loadData(section: Section): void {
  state = saved.read(section);
  gameSyncDoneForToday.value = state.gameSyncDoneForToday;
  const start = state.lastReqStartTimeStamp;
  const leftAt = state.lastGameSyncTryTimestamp;
  if (state.reqStarted) request = { start, leftAt, hasEconomyChanges: true, isPartial: true, gameObj: {} };
}

/** Tells what has changed, when it is time. A forced sync tells everything, as soon as it can. */
export function syncToServer(force: boolean): void {
  if (!User.isUserDataValid() || !User.getSyncId()) return;
  // What is paid until the first answer is this player's, who may log in to another account before it comes.
  state.lastGameSyncObjState.sid ??= User.getSyncId();
  isForceDue ||= force;
  if (!config || request?.hasEconomyChanges) return;
  const now = Util.getCurrentTimestamp();
  if (!isForceDue && (request || !Util.isOnline() || !passesSyncIntervalChecks(config, now))) return;
  state.lastGameSyncTryTimestamp = now;
  // A request that carries nothing of worth gives way.
  endRequest();
  if (isAccountNew()) {
    // The mark was the old account's. The reply says whether the new one has had the reward.
    GameEconomy.collectedFbConnectCash.value = false;
    GameEconomy.forgetClaims();
  }
  const gameObj = { sid: User.getSyncId(), ...config.completeGameData(GameEconomy.getEconomyObj()) };
  const changes = isForceDue ? gameObj : getChanges(gameObj);
  // Whoever comes back may have gone on on another device: then the game asks, though it has nothing to tell.
  // A clock that was ahead doesn't make the game deaf until that date.
  const { localLastSync } = state;
  const hasHeard = config.isGuestUser() || (localLastSync >= Util.appResumeTime && localLastSync <= now);
  if (Object.keys(changes).length === 0 && hasHeard) return;
  Track.trackCounter('debug', 'game_sync', 'call', `${isForceDue}`);
  isForceDue = false;
  send(config, gameObj, changes);
}

function passesSyncIntervalChecks({ isGuestUser, syncInterval }: SyncConfig, now: number): boolean {
  const isLongAgo = (time: number) => Math.abs(now - time) > syncInterval;
  const isDue = isGuestUser() ? !gameSyncDoneForToday.peek() : isLongAgo(state.localLastSync);
  return isDue && isLongAgo(state.lastGameSyncTryTimestamp);
}

/** What the servers know, or are to hear, is of another account. */
function isAccountNew(): boolean {
  return state.lastGameSyncObjState.sid !== User.getSyncId();
}

function getChanges(gameObj: Section): Section {
  const known = isAccountNew() || !state.lastSync ? {} : state.lastGameSyncObjState;
  return Object.fromEntries(Object.entries(gameObj).filter(([key, value]) => known[key] !== value));
}

async function send(config: SyncConfig, gameObj: Section, changes: Section): Promise<void> {
  const leftAt = state.lastGameSyncTryTimestamp;
  const start = Math.max(leftAt, state.lastReqStartTimeStamp + 1);
  const isPartial = Object.keys(changes).length < Object.keys(gameObj).length;
  const sent = { start, leftAt, isPartial, gameObj, hasEconomyChanges: GameEconomy.getEconomyChanges() };
  request = sent;
  state.lastReqStartTimeStamp = start;
  // Their mark, and what they had then: they may have gone back to an older copy of their records.
  const heard = isAccountNew() ? { ls: 0 } : { ls: state.lastSync, hw: GameEconomy.getHeardWallet() };
  const always = { sid: User.getSyncId(), ...heard, lrts: start, tr: User.getTrackingId() };
  const data = User.getGameUserInfoHashParams(config.requiredGameData({ ...always, ...changes }));
  if (sent.hasEconomyChanges) trackSettling('try_after_180sec', `${start}`);
  // The next start must know of the request, whatever happens until then. If that can't be saved, nothing is sent.
  const isKept = await config.saveDataCall();
  if (request !== sent) return;
  if (!isKept) {
    isForceDue ||= !isPartial;
    return endRequest();
  }
  const worker = new Controller(config.workerURL, (reply) => takeReply(sent, reply));
  await worker.sendRequest('game', 'sg', { ...data, pr: isPartial });
  // One that carries neither coins nor hints counts as lost without a reply.
  if (request === sent && !sent.hasEconomyChanges) endRequest();
}

function takeReply(sent: Request, { success, data }: JsonResponse): void {
  // Too late: what has become of it is known already, or another one has taken its place.
  if (request !== sent) return;
  // It answers another request, perhaps another player's: what has become of this one is still to be asked.
  if (data?.lrts && Util.safeInt(data.lrts) !== sent.start) return;
  if (!success) takeRefusal(sent, data?.e);
  else if (data) takeAnswer(sent, data);
}

function takeAnswer({ gameObj }: Request, data: Record<string, string>): void {
  Track.trackCounter('debug', 'game_sync', 'success');
  // Until now, the quests were the old account's.
  if (isAccountNew()) GameEconomy.forgetClaims();
  state.lastGameSyncObjState = { ...gameObj, ...GameEconomy.noChanges };
  state.lastSync = Util.safeInt(data.ls);
  state.localLastSync = Util.getCurrentTimestamp();
  gameSyncDoneForToday.value = true;
  config?.handleGameSyncResponse(data.sa === 'true', data);
  endRequest();
  // What the guest has heard whom the player was before says nothing of the account.
  if (User.isLoggedIn() && User.isLinked() && !isAccountNew()) GameEconomy.grantFbConnectCash();
  config?.saveDataCall();
  // Before the player leaves.
  if (isForceDue) syncToServer(true);
}

function takeRefusal({ hasEconomyChanges, isPartial }: Request, error?: string): void {
  endRequest();
  Track.trackCounter('debug', 'game_sync', 'fail');
  if (error !== NEEDS_ALL) return;
  Track.trackCounter('debug', 'game_sync', 'error_create_partial_data', `${hasEconomyChanges}`);
  if (isPartial) syncToServer(true);
}

/** The servers have begun another record for the same player, and get to know everything. */
export function beginAgain(syncId: string): void {
  endRequest();
  state.lastGameSyncObjState = { sid: syncId };
}

/** It is settled. What the servers haven't taken in goes along with the next one. */
export function endRequest(): void {
  request = undefined;
  GameEconomy.transferTempChanges();
}
