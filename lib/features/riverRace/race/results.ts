import * as Log from '../../../core/Log.ts';
import * as CustomRouteObserver from '../../../game/CustomRouteObserver.ts';
import * as FramesLogic from '../../collection/FramesLogic/index.ts';
import * as AutoSurfacingController from '../../tutorials/AutoSurfacingController.ts';
import * as RiverRaceChangeNotifiers from '../RiverRaceChangeNotifiers.ts';
import { getStanding, hasReachedTarget, isBetweenPuzzles, riverRaceEventObj, trackingCallback } from './event.ts';
import { isEligibleForReward, isEligibleForTokenReward, isRewardClaimedForEvent } from './rewards.ts';
import { isValidRiverRaceV2Exp } from './settings.ts';
import { checkAndStartRiverRace, fillLanes } from './start.ts';
import { state } from './state.ts';
import { announceEnd, checkAndSetPositionGoneToasterToBeShown } from './toasts.ts';

/*
 * How the race goes for the others, and how it has ended. A player at the finish gets the final results at once, since
 * nobody can pass them any more; all others get them when the race is over.
 */

const isOnRaceScreen = () => CustomRouteObserver.screenName.peek() === '/RiverRaceScreen';

/** The others' scores have come. */
export function refreshResponseCallback(): void {
  Log.d('rrdb: refresh response callback');
  fillLanes();
  if (state.eventFinalRefreshPending) {
    takeFinalResults();
    if (isOnRaceScreen() && (isEligibleForReward() || (isValidRiverRaceV2Exp() && hasReachedTarget()))) markSeen();
    trackingCallback('event_complete_fetch', 'server', ...getStanding());
  }
  if (isBetweenPuzzles()) checkAndStartRiverRace();
  if (!riverRaceEventObj.leaderboardData.finalRefreshRespReceived) checkAndSetPositionGoneToasterToBeShown();
  FramesLogic.updateLbFrames();
}

function takeFinalResults(): void {
  // The servers may have counted fewer wheels than the device.
  state.lastViewedScore = Math.min(state.lastViewedScore, riverRaceEventObj.getMyScore());
  state.eventFinalRefreshPending = false;
  if (state.eventFinalRefreshRespReceived) return;
  state.eventFinalRefreshRespReceived = true;
  RiverRaceChangeNotifiers.finalRefreshResponseReceived();
}

/** The race is over, and these are its results. */
export function finalRefreshRespReceivedCallback(): void {
  fillLanes();
  takeFinalResults();
  if (isOnRaceScreen()) markSeen();
  else announceResults();
}

/** A popup shows what the race has brought for the season. Without that, a toast tells that it is over. */
function announceResults(): void {
  const isForFrames = isValidRiverRaceV2Exp();
  const hasTokens = isForFrames && isEligibleForTokenReward();
  state.shouldShowEventEndPopup = hasTokens && !isRewardClaimedForEvent();
  const hasFrame = !FramesLogic.isNoFrameCollectedForSeasonId(state.lastSeasonIdPlayed);
  state.shouldShowSeasonEndPopup ||= isForFrames && !hasTokens && state.isLastRiverRaceOfTheSeason && hasFrame;
  if (!state.shouldShowEventEndPopup) announceEnd();
  if (state.shouldShowEventEndPopup || state.shouldShowSeasonEndPopup) {
    AutoSurfacingController.checkAndAutoSurface({ forceSurfaceBetweenPuzzle: true });
  }
}

function markSeen(): void {
  state.hasUserSeenResultsAfterFinalRefreshResp = true;
  state.shouldShowEventEndPopup = false;
}

/** The player has the results, and hasn't looked at them. */
function areResultsNew(): boolean {
  const { eventFinalRefreshRespReceived, hasUserSeenResultsAfterFinalRefreshResp } = state;
  const { userPutInLeaderBoard } = riverRaceEventObj.leaderboardData;
  return userPutInLeaderBoard && eventFinalRefreshRespReceived && !hasUserSeenResultsAfterFinalRefreshResp;
}

/** The player looks at the race. */
export function checkAndMarkResultsAfterFinalRefresh(): void {
  if (areResultsNew()) markSeen();
}

/** Whether the race's screen comes after the solved puzzle by itself; at the end of a country, something else does. */
export function canForceShowRiverRaceScreen(isLastOfCountry: boolean): boolean {
  if (!areResultsNew() || !hasReachedTarget() || isLastOfCountry) return false;
  return isValidRiverRaceV2Exp() || isEligibleForReward();
}
