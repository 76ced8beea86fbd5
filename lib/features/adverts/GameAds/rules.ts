/** When adverts may come, and what comes of them. */

export { checkAndRetryShowBannerAd, checkToShowBannerAds } from './banners.ts';
export {
  canShowInterstitialAds,
  forceCheckInterstitialAvailableLocal,
  getSecondsSinceInterstitial,
  isEligibleForInterstitialSurfacingExp,
  showInterstitialAds,
} from './interstitials.ts';
export { payLastVideo } from './outcomes.ts';
export { updateInterstitialRuntimes, updateRuntimes } from './settings.ts';
export { init, join } from './start.ts';
export {
  checkAndRefreshState,
  checkAndShowVideoAd,
  checkAndShowWatchToEarnPopup,
  checkAndUnlockW2e,
  isVideoAvailable,
  noteWatched,
  showVideoAd,
} from './videos.ts';
