// Not built yet.
import * as GameController from '../../game/GameController/index.ts';

export function handleTimerTick(): void {}
export function resetConditions(): void {}
export function incrementWrongWordFormed(): void {}
export function showSecondWordNudge(): void {}
export function hideSecondWordNudge(): void {}

/** Whether the rotate button has just been won, and springs into the hints bar: once. */
export function checkAndMarkRotateScaleAnim(): boolean {
  const { currentPuzzle, isRotateFtuePlayed } = GameController.puzzleData;
  if (currentPuzzle !== 2 || isRotateFtuePlayed) return false;
  GameController.markRotateFtuePlayed();
  return true;
}

/** The player's first puzzle has one guided word only. */
export function isEligibleForFirstPuzzleFtueOpts(): boolean {
  return GameController.puzzleData.isEligibleForFirstPuzzleFtueOpts;
}
