import { signal } from '@preact/signals';
import { ViewKey } from '../../platform/ViewKey.ts';
import * as ColorsData from './ColorsData.ts';
import * as CustomRouteObserver from './CustomRouteObserver.ts';
import * as GameController from './GameController/index.ts';
import type { PictureName } from './QVThemes.ts';

/*
 * The main puzzle and the day's share most of their views. Here these ask which of the two they are on, and find what
 * coins and letters fly to.
 */

/** It stays the day's on the screens that are opened from there, until the player is back in the main game. */
const isDaily = signal(false);

/** The top bar's store block, and the coin in it. */
export const storeIconKey = new ViewKey('guistoreicon');
export const storeCoinIcon = new ViewKey('guistorecoin');
/** The button that collects the bonus words. */
export const bonusWordsIcon = new ViewKey('guibonus');

export function isDailyChallengeScreen(): boolean {
  return isDaily.value;
}

/** The player has arrived on one of the screens that lead to a puzzle, or on a puzzle. */
export function switchPuzzleScreens(): void {
  isDaily.value = CustomRouteObserver.screenName.peek() === '/DailyChallengeScreen';
}

/** The colours of the screen that is shown, from top to bottom: for buttons, also on popups above it. */
export function getColorGradients(): readonly [string, string] {
  const screen = CustomRouteObserver.screenName.value;
  if (isDailyChallengeScreen() || screen === '/DailyPuzzleLandingScreen') return ColorsData.data.RD.c;
  if (screen === '/CollectionScreen') return ColorsData.data.BL.c;
  return GameController.currentColorData.value.c;
}

/** A banner's colours, from the top. */
export function getBannerColorGradients(): [string, string] {
  const [light, dark] = GameController.currentColorData.value.c;
  return [dark, light];
}

/** Badges are red where the theme isn't. */
export function shouldUseBlueJewelNotifs(): boolean {
  return (
    isDailyChallengeScreen() || (GameController.isGameScreen.value && GameController.currentColorTheme.value === 'OR')
  );
}

/** The animation of a dot that rests, and of one that has just come. */
export function getDotNotifStaticAniamation(): string {
  return `Dot_Notif_Static_${badgeColor()}`;
}

export function getDotNotifPulseAniamation(): string {
  return `Dot_Notif_${badgeColor()}`;
}

export function getNewTagAnimation(): string {
  return `New_Notif_${badgeColor()}`;
}

export function getHintDiscountTagImageName(): PictureName {
  return shouldUseBlueJewelNotifs() ? 'hint_discount_tag_blue.png' : 'hint_discount_tag_red.png';
}

function badgeColor(): 'Blue' | 'Red' {
  return shouldUseBlueJewelNotifs() ? 'Blue' : 'Red';
}
