// Not built yet.
import { ViewKey } from '../../../../platform/ViewKey.ts';

/** The answers of the day's puzzle, for the tutorial that points at them. */
export const answerBlockKey = new ViewKey('answer_block');

export function checkAndShowPopups(): void {}
export function checkAndShowPopupsBetweenPuzzle(): void {}
export function refreshGameScreen(): void {}

export function normalHintButtonEnabled(): boolean {
  return false;
}

export function windHintButtonEnabled(): boolean {
  return false;
}

export function burstHintButtonEnabled(): boolean {
  return false;
}
