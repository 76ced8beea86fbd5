// Not built yet.
import { ViewKey } from '../../../platform/ViewKey.ts';

export const gridAreaKey = new ViewKey('guiGridArea');
export const bonusWordsIcon = new ViewKey('guibonus');

/** Tells the daily puzzle's screen from the main one's. */
export function switchPuzzleScreens(): void {}

export function normalHintButtonEnabled(): boolean {
  return false;
}

export function isDailyChallengeScreen(): boolean {
  return false;
}
