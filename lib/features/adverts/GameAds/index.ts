import { LateFeature } from '../../../../platform/LateFeature.ts';
import * as AdMonetization from '../../../../taviq/AdMonetization.ts';
import * as Settings from '../../../core/Settings.ts';

/*
 * The game's door to its adverts. The rules by which they come load with them: until then there are none.
 *
 *   state                            what the whole game may know of them, and what is saved
 *   banners, interstitials, videos   when the three kinds come
 *   outcomes                         what they pay, and where the game goes on
 *   settings, placements             how the servers tune them
 *   mediation, config                what the game and `taviq/` tell each other
 */

export { onPuzzleClearSendData, sendITAvailableTracking, setTimeForNextInterstitial } from './mediation.ts';
export * from './state.ts';

const rules = new LateFeature(
  () => import('./rules.ts'),
  (logic) => logic.init(),
);

let starting: Promise<void> | undefined;

/** Behind the loading bar for players who come back, and after the first puzzle has come for new ones. */
export function startAds(): Promise<void> {
  starting ??= start();
  return starting;
}

async function start(): Promise<void> {
  const [{ join }] = await Promise.all([rules.load(), AdMonetization.init(Settings.get())]);
  await join();
}

/** The first screen stands, and the player sees what comes of it. */
export const payLastVideo = rules.hears('payLastVideo');

export const updateRuntimes = rules.answers('updateRuntimes', undefined);
/** Also after each puzzle: some values hold from a certain level on. */
export const updateInterstitialRuntimes = rules.answers('updateInterstitialRuntimes', undefined);

/** They come before the outro, not after it. */
export const isEligibleForInterstitialSurfacingExp = rules.answers('isEligibleForInterstitialSurfacingExp', false);
export const canShowInterstitialAds = rules.answers('canShowInterstitialAds', false);
export const forceCheckInterstitialAvailableLocal = rules.hears('forceCheckInterstitialAvailableLocal');
/** Whether one was shown. The screen is named as rows name it. */
export const showInterstitialAds = rules.answers('showInterstitialAds', Promise.resolve(false));
/** In seconds; −1 while it is too soon for the next. */
export const getSecondsSinceInterstitial = rules.answers('getSecondsSinceInterstitial', -1);

export const checkToShowBannerAds = rules.answers('checkToShowBannerAds', undefined);
export const checkAndRetryShowBannerAd = rules.answers('checkAndRetryShowBannerAd', undefined);

export const checkAndUnlockW2e = rules.hears('checkAndUnlockW2e');
/** Each second. */
export const checkAndRefreshState = rules.answers('checkAndRefreshState', undefined);
export const checkAndShowWatchToEarnPopup = rules.answers('checkAndShowWatchToEarnPopup', false);
export const isVideoAvailable = rules.answers('isVideoAvailable', Promise.resolve(false));

// The player waits for an answer.

export const checkAndShowVideoAd = rules.does('checkAndShowVideoAd');
export const showVideoAd = rules.does('showVideoAd');
/** One of our own films has come to its end, and still stands there. */
export const noteWatched = rules.does('noteWatched');
