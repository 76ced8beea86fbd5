import { getStanding, hasReachedTarget, isRunning, riverRaceEventObj, trackingCallback } from './event.ts';
import { getTotalWheelsCollectedBasedOnPuzzleClears, incrementPuzzlesClearedToday } from './schedule.ts';
import { checkAndFetchInitialLbForUser, checkAndForceRefresh, checkAndStartRiverRace } from './start.ts';
import { state } from './state.ts';

/* What a solved puzzle does for the race. */

/** Before the last puzzle was solved: the outro shows how the player comes up from there. */
let oldRank = 0;
let oldScore = 0;

/** A main puzzle is solved, and the number of the next one already holds. */
export function completePuzzle(): void {
  incrementPuzzlesClearedToday();
  checkAndUpdateScore();
  if (isRunning()) state.puzzlesCompletedSinceEventStart++;
  checkAndFetchInitialLbForUser();
  checkAndForceRefresh();
  checkAndStartRiverRace();
}

/** Brings the score to what the schedule says, whichever words were found. */
function checkAndUpdateScore(): void {
  const { leaderboardData } = riverRaceEventObj;
  oldRank = leaderboardData.userRank;
  oldScore = riverRaceEventObj.getMyScore();
  leaderboardData.puzScore = 0;
  if (!isRunning() || state.eventFinalRefreshRespReceived) return;
  const clears = state.puzzlesCompletedSinceEventStart + 1;
  const wheels = getTotalWheelsCollectedBasedOnPuzzleClears(clears) - oldScore;
  if (wheels <= 0) return;
  riverRaceEventObj.updateScore(wheels);
  if (!hasReachedTarget()) return;
  state.eventFinalRefreshPending = true;
  riverRaceEventObj.syncToServer(true);
  trackingCallback('event_complete_fetch', 'client', ...getStanding());
}

export function getOldRank(): number {
  return oldRank;
}

export function getOldScore(): number {
  return oldScore;
}

export function forgetRank(): void {
  oldRank = 0;
}

export function shouldPlayWheelFlyAnimForRiverRace(): boolean {
  return isRunning() && riverRaceEventObj.getMyScore() > oldScore;
}

export function shouldPlayRankUpAnimationOnOutro(): boolean {
  return oldRank !== 0 && riverRaceEventObj.leaderboardData.userRank < oldRank;
}
