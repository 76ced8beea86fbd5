import { after } from '../../../../platform/clock.ts';
import * as QVServerTime from '../../../core/QVServerTime.ts';
import * as CustomRouteObserver from '../../../game/CustomRouteObserver.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as GameScreen from '../../puzzle/gameScreen/GameScreen.ts';
import * as AutoSurfacingController from '../../tutorials/AutoSurfacingController.ts';
import * as LeaderboardChangeNotifiers from '../LeaderboardChangeNotifiers.ts';
import { leaderboardScreenState } from '../LeaderboardScreen.ts';
import { trackingCallback } from './owner.ts';
import { getIsEventStartedOnClient, isValidWisdomTournamentExp, state, wisdomTournamentEventObj } from './state.ts';

/** Coins for each rank, from the first on. */
const REWARDS = [500, 250, 150, 100, 100];
/** Seconds after the event in which players can look at its results. */
const TIME_TO_SEE_RESULTS = 4 * 86_400;

/** Seconds in which the results can still come for a player who was away for all that time. */
const TIME_TO_GET_RESULTS = 180;

let resultsAwaitedSince: number | undefined;
let isExpiringEvent = false;

export function getNumberOfRewardPositions(): number {
  return wisdomTournamentEventObj.leaderboardData.leaderboardSize > 25 ? 5 : 3;
}

export function getRewardForRank(rank: number): number {
  return REWARDS[rank - 1] ?? 0;
}

function isEligibleForReward(): boolean {
  const { userRank } = wisdomTournamentEventObj.leaderboardData;
  return userRank > 0 && userRank <= getNumberOfRewardPositions();
}

/** The results are there, and the player has won coins that they haven't got yet. */
export function isRewardDue(): boolean {
  const { eventRewardClaimed, finalRefreshRespReceived } = wisdomTournamentEventObj.leaderboardData;
  const isClaimed = eventRewardClaimed || wisdomTournamentEventObj.isRewardClaimedElsewhere();
  return finalRefreshRespReceived && !isClaimed && isEligibleForReward();
}

/** Pays for the player's rank, once. Answers whether there is more in the wallet now. */
export function grantLeaderboardReward(): boolean {
  if (!isRewardDue()) return false;
  wisdomTournamentEventObj.markRewardClaimed();
  const reward = getRewardForRank(wisdomTournamentEventObj.leaderboardData.userRank);
  const isTaken = wisdomTournamentEventObj.payCoins(reward, 'leaderboard');
  GameController.saveData();
  return isTaken;
}

export function finalRefreshRespReceivedCallback(): void {
  LeaderboardChangeNotifiers.isResultCalculating.value = false;
  const screen = leaderboardScreenState.peek();
  if (screen) {
    state.hasUserSeenLbAfterFinalRefreshResponse = true;
    screen.showResults();
    TrackUtil.sendDialogTracking('leaderboard', 'view', getEventStatusTracking(), TrackUtil.getLastScreenTracking());
  } else if (!state.hasUserSeenLbAfterFinalRefreshResponse) {
    state.shouldShowEventEndPopup = true;
    AutoSurfacingController.checkAndAutoSurface({ forceSurfaceBetweenPuzzle: true });
    LeaderboardChangeNotifiers.toggleRebuildLeaderboardUIChangeNotifier();
  }
}

/** The player opens the leaderboard. Tells whether they see for the first time that they have won. */
export function shouldPlayFinalRankAnimation(): boolean {
  const { finalRefreshRespReceived } = wisdomTournamentEventObj.leaderboardData;
  if (!finalRefreshRespReceived || state.hasUserSeenLbAfterFinalRefreshResponse) return false;
  state.hasUserSeenLbAfterFinalRefreshResponse = true;
  state.shouldShowEventEndPopup = false;
  return isRewardDue();
}

/** Ends the event once the player is done with it, or has had days for that. Tells whether it does. */
export function checkAndExpireEvent(): boolean {
  const event = wisdomTournamentEventObj;
  const { finalRefreshRespReceived, userPutInLeaderBoard } = event.leaderboardData;
  if (!event.isOver()) return false;
  if (CustomRouteObserver.screenName.peek() === '/LeaderboardScreen') return false;
  const isOverdue = isEventOverdue();
  const isPaid = !isRewardDue() && !event.isClaimUnheard();
  const isDone = finalRefreshRespReceived && state.hasUserSeenLbAfterFinalRefreshResponse && isPaid;
  if (userPutInLeaderBoard && !isDone && !isOverdue) return false;
  const outcome = isEligibleForReward() ? 'claim' : 'continue';
  expire(userPutInLeaderBoard && !isOverdue ? outcome : 'expire');
  return true;
}

function isEventOverdue(): boolean {
  const { finalRefreshRespReceived, userPutInLeaderBoard } = wisdomTournamentEventObj.leaderboardData;
  const now = QVServerTime.getServerTime();
  if (now - wisdomTournamentEventObj.getEventEndTimestamp() < TIME_TO_SEE_RESULTS) return false;
  if (finalRefreshRespReceived || !userPutInLeaderBoard) return true;
  resultsAwaitedSince ??= now;
  return now - resultsAwaitedSince >= TIME_TO_GET_RESULTS;
}

export function handleExperimentReallocation(): void {
  if (!isValidWisdomTournamentExp() && getIsEventStartedOnClient()) expire('expt_reallocation');
}

/** The screen that leaves at this moment still shows the event. Coins that the player hasn't collected come by themselves. */
function expire(reason: string): void {
  if (isExpiringEvent) return;
  isExpiringEvent = true;
  grantLeaderboardReward();
  trackingCallback('leaderboard_icon_disappear', `${wisdomTournamentEventObj.leaderboardData.userRank}`, reason);
  after(200, () => {
    isExpiringEvent = false;
    resultsAwaitedSince = undefined;
    wisdomTournamentEventObj.resetLeaderboardData();
    state.shouldShowEventStartPopup = false;
    state.shouldShowEventEndPopup = false;
    state.hasUserClearedEligibilityPuzzle = false;
    state.hasUserSeenLbAfterFinalRefreshResponse = false;
    LeaderboardChangeNotifiers.isResultCalculating.value = false;
    LeaderboardChangeNotifiers.toggleRebuildLeaderboardUIChangeNotifier();
    GameScreen.refreshGameScreen();
    GameController.saveData();
  });
}

/** How the event stands, for tracking. */
export function getEventStatusTracking(): string {
  if (LeaderboardChangeNotifiers.isResultCalculating.peek()) return 'calculating_results';
  if (wisdomTournamentEventObj.leaderboardData.finalRefreshRespReceived) return 'result';
  return getIsEventStartedOnClient() ? 'live' : '';
}
