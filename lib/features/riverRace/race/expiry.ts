import { after } from '../../../../platform/clock.ts';
import * as QVServerTime from '../../../core/QVServerTime.ts';
import * as CustomRouteObserver from '../../../game/CustomRouteObserver.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as CollectionScreen from '../../collection/CollectionScreen.ts';
import * as FramesLogic from '../../collection/FramesLogic/index.ts';
import { refreshLLPScreen } from '../../journey/landing/arrival.ts';
import * as OutroScreen from '../../journey/outro/OutroScreen.ts';
import { getIsEventStartedOnClient, riverRaceEventObj, trackingCallback } from './event.ts';
import { forgetRank } from './progress.ts';
import { finalRefreshRespReceivedCallback } from './results.ts';
import {
  grantEventReward,
  isEligibleForReward,
  isEligibleForTokenReward,
  isUserRewardClaimPending,
} from './rewards.ts';
import { isValidRiverRaceExp, isValidRiverRaceV2Exp } from './settings.ts';
import { forgetRace, state } from './state.ts';
import { forgetToasts } from './toasts.ts';

/* When a race that is over makes room for the next one: once all is seen and paid, or after some days. */

const DAY = 86_400;

/** The race is about to go. */
export let isExpiringEvent = false;

function isExpiryTimePassed(): boolean {
  const days = isValidRiverRaceV2Exp() ? 8 : 2;
  return QVServerTime.getServerTime() - riverRaceEventObj.getEventEndTimestamp() >= days * DAY;
}

/** Lets go of the race if it is over and nothing of it is left to do, and tells whether it was. */
export function checkAndExpireEvent(): boolean {
  if (!riverRaceEventObj.isOver()) return false;
  if (CustomRouteObserver.screenName.peek() === '/RiverRaceScreen') return false;
  const hasRaced = getIsEventStartedOnClient();
  const isOverdue = isExpiryTimePassed();
  if (hasRaced && mustWait(isOverdue)) return false;
  // Nothing is left to pay, unless the player hasn't been here for days.
  grantEventReward();
  const outcome = isEligibleForReward() ? 'claim' : 'continue';
  expireBecause(hasRaced && !isOverdue ? outcome : 'expire');
  return true;
}

function mustWait(isOverdue: boolean): boolean {
  const { eventFinalRefreshRespReceived, hasUserSeenResultsAfterFinalRefreshResp, shouldShowEventEndPopup } = state;
  if (isValidRiverRaceV2Exp() && shouldShowEventEndPopup) return true;
  if (!isOverdue) {
    const isDone = hasUserSeenResultsAfterFinalRefreshResp || isInTheWay();
    const isPaid = !isUserRewardClaimPending() && !riverRaceEventObj.isClaimUnheard();
    return !eventFinalRefreshRespReceived || !isDone || !isPaid;
  }
  if (eventFinalRefreshRespReceived) return false;
  // No results will come any more: what the device knows has to do.
  riverRaceEventObj.leaderboardData.finalRefreshRespReceived = true;
  finalRefreshRespReceivedCallback();
  return true;
}

/** It has brought the player nothing, and the schedule has come to the next one. */
function isInTheWay(): boolean {
  const scheduledEnd = riverRaceEventObj.getEventEndTimestamp({ withoutOffset: true });
  return !isEligibleForReward() && !isEligibleForTokenReward() && scheduledEnd < QVServerTime.getServerTime();
}

function expireBecause(reason: string): void {
  if (isExpiringEvent) return;
  isExpiringEvent = true;
  trackingCallback('rr_icon_disappear', `${riverRaceEventObj.leaderboardData.userRank}`, reason);
  after(200, expireCurrentEvent);
}

function expireCurrentEvent(): void {
  if (getIsEventStartedOnClient()) state.lastSeasonIdPlayed = FramesLogic.seasonShownId();
  forgetRace();
  forgetRank();
  forgetToasts();
  FramesLogic.updateTokensCollectedUsingWheels(0);
  riverRaceEventObj.resetLeaderboardData();
  isExpiringEvent = false;
  GameController.saveData();
  OutroScreen.refreshScreen();
  refreshLLPScreen();
  CollectionScreen.refreshScreen();
}

/** The player has come into other experiments. Without the race's, it ends at once, but nothing that was won is lost. */
export function handleExperimentReallocation(): void {
  if (isValidRiverRaceExp() || !getIsEventStartedOnClient()) return;
  grantEventReward();
  expireBecause('expt_reallocation');
}
