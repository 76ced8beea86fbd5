import * as GameController from '../../../game/GameController/index.ts';
import * as GameScreen from './GameScreen.ts';

/** Another device has sent its progress. */
export function setRestoreProgress(): void {
  GameController.puzzleData.progressToRestore = true;
  checkAndShowProgressRestore();
}

/**
 * Puts another device's progress into the place of the puzzle that is played. A solved one comes to its end and tutorials
 * go on undisturbed: it waits.
 */
function checkAndShowProgressRestore(): void {
  const screen = GameScreen.gameScreenState.peek();
  if (!screen || !GameController.puzzleData.progressToRestore) return;
  if (screen.isCompleting.peek() || !GameScreen.isPuzzleScreenVisible()) return;
  GameController.checkAndRestoreProgressData();
  GameController.puzzleData.rotateMatrixAngle = 0;
  screen.initPuzzle();
  // The grid that was turning, and would have let them through again, is gone.
  screen.allowScreenTouch.value = true;
  screen.showProgressRestoreScreen.value = true;
}
