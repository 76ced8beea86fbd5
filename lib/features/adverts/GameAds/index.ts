import { loadLate } from '../../../../platform/LateFeature.ts';
import * as AdMonetization from '../../../../taviq/AdMonetization.ts';
import * as Settings from '../../../core/Settings.ts';
import type { Screen } from '../../../game/screens.ts';

/*
 * The game's door to its adverts. The rules by which they come load with them, after the first puzzle: until then there
 * are none.
 */

export { onPuzzleClearSendData, sendITAvailableTracking, setTimeForNextInterstitial } from './mediation.ts';
export * from './state.ts';

type Rules = typeof import('./rules.ts');

let rules: Rules | undefined;
let loading: Promise<Rules> | undefined;

function load(): Promise<Rules> {
  loading ??= loadLate(() => import('./rules.ts')).then((loaded) => {
    loaded.init();
    rules = loaded;
    return loaded;
  });
  return loading;
}

/** The first screen stands. */
export async function startAds(): Promise<void> {
  const [{ join }] = await Promise.all([load(), AdMonetization.init(Settings.get())]);
  await join();
}

export const updateRuntimes = () => rules?.updateRuntimes();
/** Also after each puzzle: some values hold from a certain level on. */
export const updateInterstitialRuntimes = () => rules?.updateInterstitialRuntimes();

/** They come before the outro, not after it. */
export const isEligibleForInterstitialSurfacingExp = () => rules?.isEligibleForInterstitialSurfacingExp() ?? false;
export const canShowInterstitialAds: Rules['canShowInterstitialAds'] = (occasion) =>
  rules?.canShowInterstitialAds(occasion) ?? false;
export const forceCheckInterstitialAvailableLocal = () => rules?.forceCheckInterstitialAvailableLocal();
/** Whether one was shown. The screen is named as rows name it. */
export const showInterstitialAds: Rules['showInterstitialAds'] = async (screen, occasion) =>
  rules?.showInterstitialAds(screen, occasion) ?? false;
/** In seconds; −1 while it is too soon for the next. */
export const getSecondsSinceInterstitial = () => rules?.getSecondsSinceInterstitial() ?? -1;

export const checkToShowBannerAds = (screen: Screen | '', delay?: number) => rules?.checkToShowBannerAds(screen, delay);
export const checkAndRetryShowBannerAd = () => rules?.checkAndRetryShowBannerAd();

export const checkAndUnlockW2e = () => rules?.checkAndUnlockW2e();
/** Each second. */
export const checkAndRefreshState = () => rules?.checkAndRefreshState();
export const checkAndShowWatchToEarnPopup = () => rules?.checkAndShowWatchToEarnPopup() ?? false;
export const isVideoAvailable = async () => rules?.isVideoAvailable() ?? false;

// The player waits for an answer.

export const checkAndShowVideoAd: Rules['checkAndShowVideoAd'] = async (...wish) =>
  (await load()).checkAndShowVideoAd(...wish);
export const showVideoAd: Rules['showVideoAd'] = async (...wish) => (await load()).showVideoAd(...wish);
