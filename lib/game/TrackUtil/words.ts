import * as CustomRouteObserver from '../CustomRouteObserver.ts';
import * as EconomySpecific from '../EconomySpecific.ts';
import * as GameController from '../GameController/index.ts';

/* What stands in the rows for screens, and for what the player has. */

const screenNames: Readonly<Record<string, string>> = {
  '/HomeScreen': 'home',
  '/GameScreen': 'puzzle',
  '/OutroScreen': 'outro',
  '/LandingPageRevamp': 'linear_progression',
  '/StoreScreen': 'store',
  '/DailyChallengeScreen': 'daily_challenge',
  '/DailyPuzzleLandingScreen': 'dc_landing_screen',
  '/CollectionScreen': 'collection',
  '/DailyChallengeLoadingScreen': 'dc_loading',
  '/QuestCenter': 'quest_center',
  '/helpCenterHome': 'help_center',
  '/ProgressionView': 'minimap',
  '/LeaderboardScreen': 'leaderboard',
  '/RiverRaceScreen': 'river_race',
  '/MainPuzzleLoadingScreen': 'mp_loading',
};

export function getScreenNameForTracking(route: string): string {
  return screenNames[route] ?? '';
}

export function getCurrentScreenTracking(): string {
  return getScreenNameForTracking(CustomRouteObserver.screenName.peek());
}

export function getLastScreenTracking(): string {
  return getScreenNameForTracking(CustomRouteObserver.lastScreenName.peek());
}

/** Which boosters run: for the normal and for the wind hint. */
export function getGForDailyChallengeScreen(): string {
  return [7, 8].map((booster) => (EconomySpecific.isBoosterActive(booster) ? 'Y' : 'N')).join('_');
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
