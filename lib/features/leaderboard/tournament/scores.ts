import * as Track from '../../../core/tracking/Track/index.ts';
import * as GameController from '../../../game/GameController/index.ts';
import { checkAndStartWisdomTournament } from './start.ts';
import { getIsEventStartedOnClient, isRunning, state, unlockPuzzle, wisdomTournamentEventObj } from './state.ts';

/** The player's rank before the last puzzle. */
export let oldRank = 0;

/** An answer was found. The others hear of it when the puzzle is solved. */
export function increaseCurrentPuzzleScore(points: number): void {
  if (isRunning()) wisdomTournamentEventObj.leaderboardData.puzScore += points;
}

/** A main puzzle is solved: its points count, and an event may start with the next one. */
export function completePuzzle(): void {
  checkAndSetUserClearedEligibilityPuzzle();
  if (GameController.getCurrentPuzzleLevel() === unlockPuzzle) {
    Track.trackCounter('leaderboard', wisdomTournamentEventObj.leaderboardData.leaderboardId, 'eligible');
  }
  updateScore();
  checkAndStartWisdomTournament({ fromPuzzleComplete: true });
}

function checkAndSetUserClearedEligibilityPuzzle(): void {
  if (!getIsEventStartedOnClient()) return;
  state.hasUserClearedEligibilityPuzzle = true;
  wisdomTournamentEventObj.syncToServer(false);
}

function updateScore(): void {
  const { leaderboardData } = wisdomTournamentEventObj;
  oldRank = leaderboardData.userRank;
  if (!isRunning()) return;
  wisdomTournamentEventObj.updateScore(leaderboardData.puzScore);
  leaderboardData.puzScore = 0;
}
