import * as BasePopup from '../../widgets/popups/BasePopup.ts';
import * as CustomRouteObserver from '../CustomRouteObserver.ts';
import * as EconomySpecific from '../EconomySpecific.ts';
import * as GameController from '../GameController/index.ts';

/* What stands in the rows for screens and popups, and for what the player has. */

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

const popupNames: { readonly [Name in BasePopup.POPUPS]?: string } = {
  DAILY_REWARD_POPUP: 'daily_reward_popup',
  SETTINGS_POPUP: 'settings_popup',
  CCPA_ACCOUNT_LOCKED_POPUP: 'ccpa_account_locked_popup',
  CCPA_OPT_OUT_DISCLAIMER_POPUP: 'ccpa_opt_out_disclaimer_popup',
  BONUS_WORD_POPUP: 'bonus_word_popup',
  CCPA_PRIVACY_POLICY_POPUP: 'ccpa_privacy_policy_popup',
  W2E_INFO_POPUP: 'w2e_info_popup',
  PROFILE_POPUP: 'profile_popup',
  NO_ADS_POPUP: 'no_ads_popup',
  MAGIC_POPUP: 'magicPopup',
  LEADERBOARD_POPUP: 'leaderboard_popup',
  WATCH_TO_EARN_POPUP: 'w2e_popup',
  RIVER_RACE_START_POPUP: 'rr_start_popup',
  RIVER_RACE_END_POPUP: 'rr_end_popup',
  RIVER_RACE_FRAME_INFO_POPUP: 'rr_frame_info_popup',
};

function getPopupNameForTracking(popup: BasePopup.POPUPS | undefined): string {
  return (popup && popupNames[popup]) ?? '';
}

/** The popup on top. */
export function getCurrentPopupTracking(): string {
  return getPopupNameForTracking(BasePopup.openPopups.peek().at(-1));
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
