import { signal } from '@preact/signals';
import { bool, int, layout, may, type Section } from '../../../platform/record.ts';
import * as ExperimentManager from '../../core/experiments/ExperimentManager.ts';
import * as QVRuntime from '../../core/experiments/QVRuntime.ts';
import * as Log from '../../core/Log.ts';
import * as Util from '../../core/Util/index.ts';
import * as CustomRouteObserver from '../../game/CustomRouteObserver.ts';
import * as GameController from '../../game/GameController/index.ts';
import type { Screen } from '../../game/screens.ts';
import * as GameAds from '../adverts/GameAds/index.ts';
import * as DailyChallengeController from '../dailyChallenge/DailyChallengeController/index.ts';
import * as DealsLogic from './DealsLogic/index.ts';
import * as NoAdsPopup from './NoAdsPopup.ts';

/* Sells the game without adverts: to which players, at which price, and when its popup opens by itself. */

const saved = layout({
  isNoAdsPackageBuyer: may('npb', bool),
  isPopupShownForTheDay: may('sd', bool),
  canSurfaceNoAdsPopup: may('cna', bool),
  lifetimeSurfacingCount: may('lsc', int),
});

export const isNoAdsPackageBuyer = signal(false);
export const isPopupShownForTheDay = signal(false);
/** The day's second advert, or a later one, is about to be shown. */
export const canSurfaceNoAdsPopup = signal(false);
/** How often the popup has opened, and how often it may; −1 is no limit. */
let lifetimeSurfacingCount = 0;
let lifetimeSurfacingLimit = -1;
/** Whether this player is asked the higher price. */
let isInPricingExperiment: boolean | undefined;

export function saveData(): Section {
  return saved.write({
    isNoAdsPackageBuyer: isNoAdsPackageBuyer.peek(),
    isPopupShownForTheDay: isPopupShownForTheDay.peek(),
    canSurfaceNoAdsPopup: canSurfaceNoAdsPopup.peek(),
    lifetimeSurfacingCount,
  });
}

export function loadData(section: Section): void {
  const record = saved.read(section);
  isNoAdsPackageBuyer.value = record.isNoAdsPackageBuyer;
  isPopupShownForTheDay.value = record.isPopupShownForTheDay;
  canSurfaceNoAdsPopup.value = record.canSurfaceNoAdsPopup;
  lifetimeSurfacingCount = record.lifetimeSurfacingCount;
}

export function getNoAdsObjToSync(): Section {
  return { na: isNoAdsPackageBuyer.peek() };
}

export function updateRuntimes(): void {
  const [limit] = QVRuntime.getFields('na');
  if (limit !== undefined) lifetimeSurfacingLimit = Util.safeInt(limit);
}

function isEligibleForNoAdsExp(): boolean {
  return ExperimentManager.getChosenVariant('no_ads') !== 0;
}

/** The product that this player is offered: the last part of its id. */
export function getNoAdsPackagePricingPackage(): string {
  isInPricingExperiment ??= ExperimentManager.getChosenVariant('no_ads_pricing') !== 0;
  return isInPricingExperiment ? 'noads_10' : 'noads_6';
}

/** At either price. */
export function isNoAdsPackage(pid: string): boolean {
  return pid.includes('noads');
}

export async function buyNoAdsPackage(): Promise<void> {
  const Payments = await import('./Payments.ts');
  const product = await Payments.findForSale(getNoAdsPackagePricingPackage());
  if (product) await Payments.makePurchase(product);
}

export function noAdsPurchaseComplete(): void {
  isNoAdsPackageBuyer.value = true;
  NoAdsPopup.close();
  GameAds.checkToShowBannerAds(CustomRouteObserver.screenName.peek());
}

/** Only offered to players who have seen an advert between puzzles. */
export function getShouldShowNoAdsOnOutro(): boolean {
  return isEligibleForNoAdsExp() && !isNoAdsPackageBuyer.value && GameAds.hasUserSeenFirstLifetimeInterstitial.value;
}

export function shouldAutoSurfaceNoAdsPopup(): boolean {
  const obstacle = findObstacle();
  if (obstacle) Log.d(`noads: not showing popup because ${obstacle}`);
  return obstacle === undefined;
}

function findObstacle(): string | undefined {
  if (!isEligibleForNoAdsExp()) return 'not in correct variant';
  if (isNoAdsPackageBuyer.peek()) return 'already no ads package buyer or ios user';
  if (!GameController.isGameScreen.peek()) return 'not on game screen';
  if (!canSurfaceNoAdsPopup.peek()) return 'interstitial conditions not met';
  if (isPopupShownForTheDay.peek()) return 'already shown for the day';
  const isLimited = lifetimeSurfacingLimit !== -1;
  if (isLimited && lifetimeSurfacingCount >= lifetimeSurfacingLimit) return 'lifetime limit exceeded';
}

/** Called when an advert may be shown: from the day's second one on, the popup may open on the next puzzle. */
export function checkAndSetSurfacingOfNoAdsPopup(screen: Screen): void {
  if (canSurfaceNoAdsPopup.peek()) return;
  const isDailyFirst = screen === '/GameScreen' && DailyChallengeController.isEligibleForDCOptsExp();
  const placement = screen === '/OutroScreen' ? 'main_puzzle' : 'daily_challenge';
  canSurfaceNoAdsPopup.value =
    !isDailyFirst &&
    GameAds.isInterstitialAvailableLocal.peek() &&
    GameAds.canShowInterstitialAds(placement) &&
    GameAds.record.interstitialsViewedTodayCount >= 1;
}

/** Called when the popup opens. */
export function notePopup(): void {
  isPopupShownForTheDay.value = true;
  lifetimeSurfacingCount++;
  // Otherwise the next offer would come on the same puzzle.
  DealsLogic.beginCooldown(1);
  GameController.saveData();
}
