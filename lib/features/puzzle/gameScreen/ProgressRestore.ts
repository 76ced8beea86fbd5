import * as GameController from '../../../game/GameController/index.ts';
import * as GameScreen from './GameScreen.ts';

/** Another device has sent its progress. */
export function setRestoreProgress(): void {
  GameController.puzzleData.progressToRestore = true;
  checkAndShowProgressRestore();
}

/**
 * Puts another device's progress into the place of the puzzle that is played. While a solved puzzle comes to its end,
 * or a tutorial is open, it waits.
 */
function checkAndShowProgressRestore(): void {
  const screen = GameScreen.gameScreenState.peek();
  if (!screen || !GameController.puzzleData.progressToRestore) return;
  if (screen.passage.isCompleting.peek() || !GameScreen.isPuzzleScreenVisible()) return;
  GameController.checkAndRestoreProgressData();
  GameController.puzzleData.rotateMatrixAngle = 0;
  screen.initPuzzle();
  // Had the old grid been turning, it would have allowed touches again at the end; now it is gone.
  screen.passage.allowScreenTouch.value = true;
  screen.showProgressRestoreScreen.value = true;
}
