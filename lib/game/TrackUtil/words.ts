import * as CustomRouteObserver from '../CustomRouteObserver.ts';
import * as EconomySpecific from '../EconomySpecific.ts';
import * as GameController from '../GameController/index.ts';
import { type Screen, screens } from '../screens.ts';

/* What stands in the rows for screens, and for what the player has. */

export function getScreenNameForTracking(screen: Screen | ''): string {
  return screen && screens[screen].tracking;
}

export function getCurrentScreenTracking(): string {
  return getScreenNameForTracking(CustomRouteObserver.screenName.peek());
}

export function getLastScreenTracking(): string {
  return getScreenNameForTracking(CustomRouteObserver.lastScreenName.peek());
}

/** Which boosters run: for the normal and for the wind hint. */
export function getGForDailyChallengeScreen(): string {
  const boosters = ['boostedNormalHint', 'autoWindHint'] as const;
  return boosters.map((booster) => (EconomySpecific.isBoosterActive(booster) ? 'Y' : 'N')).join('_');
}

/** Coins, then hints of each kind; wind hints aren't sold. */
export function getPurchaseValueForTracking(coins: number, normalHints = 0, burstHints = 0): string {
  return [coins, normalHints, 0, burstHints].join('_');
}

export function getBwPopupProgressTracking(): string {
  return `${GameController.bwCurrentProgress.peek()}_${GameController.getBwCurrentThreshold()}`;
}

export function getBwProgressTracking(): string {
  return `${GameController.puzzleData.bonusWordsFoundLevel.length}_${getBwPopupProgressTracking()}`;
}
