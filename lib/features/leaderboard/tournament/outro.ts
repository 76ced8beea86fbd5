import * as GameController from '../../../game/GameController/index.ts';
import { oldRank } from './scores.ts';
import { isRunning, state, wisdomTournamentEventObj } from './state.ts';

/* What the outro shows of the tournament. */

/** The solved puzzle has brought the player a better rank. */
export function shouldPlayRankUpAnimationOnOutro(): boolean {
  const { userRank } = wisdomTournamentEventObj.leaderboardData;
  return userRank > 0 && userRank < oldRank;
}

/** "leaf", "?" or a rank: with the entry, the one from before the puzzle. */
export function getTrophyStateOnOutro(isEntering: boolean): string {
  if (!state.hasUserClearedEligibilityPuzzle) return 'leaf';
  if (wisdomTournamentEventObj.hasEventEnded()) return '?';
  const isOldRank = isEntering && shouldPlayRankUpAnimationOnOutro();
  return `${isOldRank ? oldRank : wisdomTournamentEventObj.leaderboardData.userRank}`;
}

export function shouldShowLBFtueOnOutro(): boolean {
  if (!isRunning() || state.hasUserSeenOutroFtueForLB) return false;
  const { lbUsersMap, userPutInLeaderBoard } = wisdomTournamentEventObj.leaderboardData;
  // After a country's last level, the events' buttons can't be tapped.
  return userPutInLeaderBoard && lbUsersMap.size >= 2 && !GameController.isLastOfCountry();
}
