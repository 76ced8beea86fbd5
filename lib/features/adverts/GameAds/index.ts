/** The game's own side of its adverts: when they may come, and what comes of them. */

export { checkAndRetryShowBannerAd, checkToShowBannerAds, isInBannerSurfacingVariant } from './banners.ts';
export * from './interstitials.ts';
export { init, rv1Switch } from './placements.ts';
export {
  hasUserSeenFirstLifetimeInterstitial,
  interstitialsViewedTodayCount,
  isW2eInfoAccepted,
  loadData,
  saveData,
} from './record.ts';
export { rewardCoins, updateInterstitialRuntimes, updateRuntimes } from './settings.ts';
export { startAds } from './startAds.ts';
export * from './videos.ts';
