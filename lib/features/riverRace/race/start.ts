import * as User from '../../../core/identity/User/index.ts';
import * as Log from '../../../core/Log.ts';
import * as QVServerTime from '../../../core/QVServerTime.ts';
import { getConfigValue, getEventId } from '../../../core/schedule/EventDetails.ts';
import * as Track from '../../../core/tracking/Track/index.ts';
import * as Util from '../../../core/Util/index.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as FramesLogic from '../../collection/FramesLogic/index.ts';
import { hasPuzzlesAhead } from '../../leaderboard/events/hasPuzzlesAhead.ts';
import { isBetweenPuzzles, isFirstOfSeason, riverRaceEventObj } from './event.ts';
import { calculateAndSaveTargetForUser } from './schedule.ts';
import {
  getGroupId,
  isValidRiverRaceExp,
  isValidRiverRaceFunnelExp,
  settleVariants,
  totalUsersInRiverRace,
  unlockPuzzle,
} from './settings.ts';
import { state } from './state.ts';

/* From the schedule's event to the player's own race: they ask for a room, and start as soon as it is full. */

/** The player's race lasts that long, in seconds. */
function getEventDuration(): number {
  return Util.safeInt(getConfigValue(riverRaceEventObj.leaderboardData.eventDetails, 'ed')) * 60;
}

/** What keeps the player from joining, as the log and the rows call it. */
const obstacles: readonly [log: string, reason: string, isThere: () => boolean][] = [
  ['not valid exp', 'not_valid_exp', () => !isValidRiverRaceExp()],
  ['leaderboard id already assigned', 'lbid_assigned', () => riverRaceEventObj.leaderboardData.leaderboardId !== ''],
  ['race has ended so not fetching inital lb', 'lb_ended', () => riverRaceEventObj.hasEventEnded()],
  ['not unlocked lb', 'unlock_puzzle_not_reached', () => GameController.getCurrentPuzzleLevel() < unlockPuzzle],
  ['not enough puzzles available', 'eoc_puzzles', () => !hasPuzzlesAhead()],
  // The others know players by their accounts. A game that has just been installed soon has one.
  ['no account', 'no_account', () => !User.getSyncId()],
  ['server time not available', 'server_time_not_available', () => !QVServerTime.isServerTimeAvailable()],
  [
    'cooldown not met',
    'event_end_cooldown',
    () => QVServerTime.getServerTime() + getEventDuration() > riverRaceEventObj.getEventEndTimestamp(),
  ],
];

/** Asks for a room, if the player can race. */
export function checkAndFetchInitialLbForUser(): void {
  Log.d('rrdb: check and force fetch intial lb for user');
  const obstacle = obstacles.find(([, , isThere]) => isThere());
  if (obstacle) {
    const [log, reason] = obstacle;
    Log.d(`rrdb: ${log}`);
    sendEventStartDebugTracking(reason);
    return;
  }
  Log.d('rrdb: fetching forced initial lb for user');
  settleVariants();
  if (isFirstOfSeason()) FramesLogic.fetchMissingTopFrame();
  const category = calculateAndSaveTargetForUser();
  riverRaceEventObj.eventStartActions(getGroupId());
  riverRaceEventObj.leaderboardData.userLevelAtEventStart = GameController.getCurrentPuzzleLevel();
  riverRaceEventObj.fetchInitialLeaderboard({ force: true });
  const id = getEventId(riverRaceEventObj.leaderboardData.eventDetails);
  TrackUtil.sendRuntimeTracking('river_race', `${Util.isOnline()}_${isValidRiverRaceFunnelExp()}`, category, `${id}`);
}

function sendEventStartDebugTracking(reason: string): void {
  if (Util.isIOS()) Track.trackCounter('debug', 'river_race', 'event_start_debug', reason);
}

/** The room still lacks players. */
function isRoomOpen(): boolean {
  return riverRaceEventObj.leaderboardData.lbUsersMap.size < totalUsersInRiverRace;
}

/** During the first puzzles after joining, each one asks whether the room has filled. */
export function checkAndForceRefresh(): void {
  const { leaderboardId, userLevelAtEventStart } = riverRaceEventObj.leaderboardData;
  if (!leaderboardId || !isRoomOpen()) return;
  if (GameController.getCurrentPuzzleLevel() > userLevelAtEventStart + 3) return;
  Log.d('rrdb: foce refreshing scores');
  riverRaceEventObj.refreshScores(true, true);
}

/** A room that lacks players is asked for more before the race has started, too. */
export function syncToServer(): void {
  const isWaiting = riverRaceEventObj.leaderboardData.leaderboardId !== '' && isRoomOpen();
  riverRaceEventObj.syncToServer(false, { skipEventStartedCheck: isWaiting });
}

/** The player has got a room. */
export function fetchResponseCallback(): void {
  Log.d('rrdb: fetch response callback');
  if (state.eventStartTimeForUser === 0) updateUserSpecificEventTimings();
  if (isBetweenPuzzles()) checkAndStartRiverRace();
  FramesLogic.updateLbFrames();
}

/** Everybody has the same time for their race, which ends with the event at the latest. */
function updateUserSpecificEventTimings(): void {
  state.eventStartTimeForUser = QVServerTime.getServerTime();
  const scheduledEnd = riverRaceEventObj.getEventEndTimestamp({ withoutOffset: true });
  const end = Math.min(scheduledEnd, state.eventStartTimeForUser + getEventDuration());
  // The room may end a little sooner, too.
  const { endTimeOffset } = riverRaceEventObj.leaderboardData.eventDetails;
  riverRaceEventObj.setEventEndTimeOffset(endTimeOffset + scheduledEnd - end);
}

/** Lets the race begin for the player, if it can, and tells whether it has begun. */
export function checkAndStartRiverRace(): boolean {
  Log.d('rrdb: check and start river race');
  const { eventStartedOnClient, leaderboardId } = riverRaceEventObj.leaderboardData;
  if (eventStartedOnClient) return true;
  if (!isValidRiverRaceExp() || riverRaceEventObj.hasEventEnded() || !leaderboardId) return false;
  if (isRoomOpen() && !isValidRiverRaceFunnelExp()) {
    Log.d('rrdb: not enough users so not starting');
    sendEventStartDebugTracking('not_enough_users');
    return false;
  }
  Log.d('rrdb: starting river race event');
  riverRaceEventObj.leaderboardData.eventStartedOnClient = true;
  state.isLastRiverRaceOfTheSeason = FramesLogic.isLastRiverRaceEventOfSeason();
  state.userBoatSequence = [];
  fillLanes();
  state.shouldShowRiverRaceEventStartPopup = true;
  GameController.saveData();
  return true;
}

/** Whoever comes later takes a free lane: the boats that are there keep theirs. */
export function fillLanes(): void {
  if (state.userBoatSequence.length >= totalUsersInRiverRace) return;
  const { lbUsersMap, userIdAtEventStart } = riverRaceEventObj.leaderboardData;
  state.userBoatSequence = [...new Set([...state.userBoatSequence, userIdAtEventStart, ...lbUsersMap.keys()])];
}
