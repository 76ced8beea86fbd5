// Not built yet.
import { ViewKey } from '../../../platform/ViewKey.ts';
import * as GameController from '../GameController/index.ts';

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

/** The colours of the screen that is shown, from top to bottom. */
export function getColorGradients(): readonly [string, string] {
  return GameController.currentColorData.value.c;
}

/** Badges are red where the theme isn't. */
export function shouldUseBlueJewelNotifs(): boolean {
  return false;
}

export function getNewTagAnimation(): string {
  return shouldUseBlueJewelNotifs() ? 'New_Notif_Blue' : 'New_Notif_Red';
}
