import { signal } from '@preact/signals';
import { isPlayerBusy } from '../../attention.ts';
import * as FtueController from '../../tutorials/FtueController.ts';
import * as PuzzleSteps from '../../tutorials/PuzzleSteps.ts';
import type { GameScreenState } from './GameScreenState.ts';

/** The puzzle screen that is open, if there is one. */
export const gameScreenState = signal<GameScreenState | undefined>();

// For callers that don't know whether the screen is open. If it isn't, these change nothing.

/** The outro plays on the solved puzzle. */
export function isOutroShown(): boolean {
  return gameScreenState.value?.showOutro.value ?? false;
}

/** Nothing lies over the puzzle: no outro, no tutorial. */
export function isPuzzleScreenVisible(): boolean {
  return gameScreenState.value !== undefined && !isOutroShown() && !FtueController.showFtueOnScreen.value;
}

/** A tutorial is on the screen, or about to go on. */
export function isPuzzleFtueVisible(): boolean {
  return FtueController.showFtueOnScreen.value || PuzzleSteps.showFirstPuzzleFtue();
}

/** A tutorial may come. Where the player doesn't see the puzzle yet, what comes by itself then brings it. */
export function isFreeForFtue(): boolean {
  const screen = gameScreenState.peek();
  return (
    screen !== undefined &&
    !isPlayerBusy() &&
    !screen.passage.isCompleting.peek() &&
    !screen.showProgressRestoreScreen.peek()
  );
}

export function setAllowScreenTouch(isAllowed: boolean): void {
  const screen = gameScreenState.peek();
  if (screen) screen.passage.allowScreenTouch.value = isAllowed;
}

/** The race is over, and doesn't come back on this screen. */
export function setShowRiverRaceUI(): void {
  const screen = gameScreenState.peek();
  if (screen) screen.showRiverRaceUI.value = false;
}

/** The puzzle's record has changed, or what the screen shows beside it: prices, hints held, scores. */
export function refreshGameScreen(): void {
  const board = gameScreenState.peek()?.board.peek();
  if (board) board.changes.value++;
}
