import * as CustomRouteObserver from './CustomRouteObserver.ts';
import * as DailyChallengeController from './controller/DailyChallengeController.ts';
import * as GameController from './controller/GameController/index.ts';
import * as GameUIController from './controller/GameUIController/index.ts';
import * as Track from './coreQV/supplemental/standalone/Track/index.ts';
import * as EconomySpecific from './gamespecific/EconomySpecific.ts';
import * as GameAds from './gamespecific/GameAds.ts';
import * as BasePopup from './ui/popups/BasePopup.ts';

export * from './screenTracking.ts';

/*
 * What happens in the game is told in rows of seven words, from the general to the special: kingdom, phylum, class,
 * order, family, genus, species. Most rows name country and level as phylum and class, or the day's puzzle.
 */

type Words = [order: string, family?: string, genus?: string, species?: string];

export function sendTracking(...row: [kingdom: string, phylum?: string, clas?: string, ...Partial<Words>]): void {
  Track.trackCounter(...row);
}

export function sendPuzzleTracking(...words: Words): void {
  sendTracking(isDaily() ? 'daily_challenge' : 'puzzle', ...playedPuzzle(), ...words);
}

export function sendDialogTracking(...words: Words): void {
  sendTracking('dialog', ...playedPuzzle(), ...words);
}

export function sendDCDialogTracking(...words: Words): void {
  sendTracking('dialog', ...dailyPuzzle(), ...words);
}

export function sendRuntimeTracking(...words: Words): void {
  sendTracking('runtime', ...mainPuzzle(), ...words);
}

export function sendDCRuntimeTracking(...words: Words): void {
  sendTracking('runtime', ...dailyPuzzle(), ...words);
}

export function sendNudgeTracking(...words: Words): void {
  sendTracking('nudge', ...mainPuzzle(), ...words);
}

/** Names the level that the player has reached, whatever is shown. */
export function sendProgressTracking(kingdom: 'dialog' | 'nav_bar', ...words: Words): void {
  const { currentPuzzle } = GameController.puzzleData;
  sendTracking(kingdom, GameController.getCountryId(), String(currentPuzzle), ...words);
}

export function sendCashTracking(phylum: string, clas: string, ...words: Words): void {
  sendTracking('cash', phylum, clas, ...words);
}

export function sendGameAdTracking(order: string, family: string, genus = ''): void {
  const isOverPopup = order === 'banner' && BasePopup.getIsAnyPopupOpen() && GameAds.isInBannerSurfacingVariant();
  const place = isOverPopup ? `${getCurrentScreenTracking()}-${getCurrentPopupTracking()}` : getCurrentScreenTracking();
  sendTracking('game_ad_tracking', ...mainPuzzle(), order, family, genus, place);
}

export function sendW2ETracking(...words: Words): void {
  const isOnPuzzle = ['/GameScreen', '/DailyChallengeScreen'].includes(CustomRouteObserver.screenName.peek() ?? '');
  (isOnPuzzle ? sendPuzzleTracking : sendDialogTracking)(...words);
}

type Place = [phylum: string, clas: string];

export function mainPuzzle(): Place {
  return [GameController.getCurrentCountryLevelShown(), GameController.getCurrentLevelShown()];
}

export function dailyPuzzle(): Place {
  return [String(DailyChallengeController.getQuoteIdForToday()), DailyChallengeController.getDateIdForToday()];
}

function playedPuzzle(): Place {
  return isDaily() ? dailyPuzzle() : mainPuzzle();
}

function isDaily(): boolean {
  return GameUIController.isDailyChallengeScreen();
}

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

export function getScreenNameForTracking(route: string | undefined): string {
  return screenNames[route ?? ''] ?? '';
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
function getCurrentPopupTracking(): string {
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
