import * as GameController from '../../../game/GameController/index.ts';
import * as FramesLogic from '../../collection/FramesLogic/index.ts';
import { hasReachedTarget, riverRaceEventObj } from './event.ts';
import { isIneligibleForRiverRaceTreasureChest, rewardValues } from './settings.ts';
import { state } from './state.ts';

/* Coins for the first three at the finish, and tokens for each third of the way: they are paid once, and together. */

export function isRewardClaimedForEvent(): boolean {
  return riverRaceEventObj.leaderboardData.eventRewardClaimed;
}

export function isEligibleForReward(): boolean {
  const { userRank } = riverRaceEventObj.leaderboardData;
  return userRank >= 1 && userRank <= 3 && hasReachedTarget();
}

export function isEligibleForTokenReward(): boolean {
  return FramesLogic.state.tokensInCurrentRiverRace > 0;
}

const isSettled = () => state.eventFinalRefreshRespReceived && !isRewardClaimedForEvent();

export function isUserRewardClaimPending(): boolean {
  return isSettled() && isEligibleForReward();
}

export function isTokenRewardClaimPending(): boolean {
  return isSettled() && isEligibleForTokenReward();
}

/** The coins for the player's place. */
export function getEventReward(): number {
  if (isIneligibleForRiverRaceTreasureChest()) return 0;
  return rewardValues[riverRaceEventObj.leaderboardData.userRank - 1] ?? rewardValues.at(-1) ?? 0;
}

/** The wallet had room for the coins of the last race. */
export let areCoinsTaken = false;

/** Pays what the race has brought. Several places ask for it: the first one gets it. */
export function grantEventReward(): void {
  const hasCoins = isUserRewardClaimPending();
  const hasTokens = isTokenRewardClaimPending();
  if (!hasCoins && !hasTokens) return;
  riverRaceEventObj.markRewardClaimed();
  state.lastSeasonIdPlayed = FramesLogic.seasonShownId();
  areCoinsTaken = hasCoins && riverRaceEventObj.payCoins(getEventReward(), 'river_race');
  if (hasTokens) FramesLogic.addToCurrentSeasonTokens(FramesLogic.state.tokensInCurrentRiverRace);
  GameController.saveData();
}
