import { signal } from '@preact/signals';
import { after } from '../../../../platform/clock.ts';
import { ViewKey } from '../../../../platform/ViewKey.ts';
import * as DailyChallengeContent from '../DailyChallengeContent.ts';
import { dcPuzzleData } from '../DailyChallengePuzzleData.ts';
import type { DailyChallengeScreenState } from '../puzzle/DailyChallengeScreenState.ts';

/* What others ask of the screen on which the day's puzzle is played. */

/** The screen, while it is open. */
export const dailyChallengeScreenState = signal<DailyChallengeScreenState | undefined>();

/** The quote, for the tutorial that points at it. */
export const answerBlockKey = new ViewKey('answer_block');

/** The solved puzzle waits for the advert that is shown; then the landing page comes. */
export const isPendingRedirectToLandingScreen = signal(false);

/** The player has come to the puzzle, or back to it. */
export function checkAndShowPopups(): void {
  after(200, () => dailyChallengeScreenState.peek()?.greet());
}

/** A tutorial's step has ended. */
export function checkAndShowPopupsBetweenPuzzle(): void {
  dailyChallengeScreenState.peek()?.blowSoon();
}

/** The puzzle's record has changed, or what the screen shows beside it, such as prices. */
export function refreshGameScreen(): void {
  const screen = dailyChallengeScreenState.peek();
  if (screen) screen.board.changes.value++;
}

/** Words that are neither found nor shown by a hint. */
function countOpenWords(): number {
  const { foundWords, hintWordFound } = dcPuzzleData;
  return DailyChallengeContent.getTotalWords() - Object.keys({ ...foundWords, ...hintWordFound }).length;
}

export function normalHintButtonEnabled(): boolean {
  return countOpenWords() > 0;
}

/** It shows several words, so there must be two. */
export function burstHintButtonEnabled(): boolean {
  return countOpenWords() > 1;
}

export function windHintButtonEnabled(): boolean {
  return dcPuzzleData.totalWindHintsAvailable > dcPuzzleData.windHintsUsed;
}
