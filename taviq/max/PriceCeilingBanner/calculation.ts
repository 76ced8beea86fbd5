import { meanAt, meanOf, thresholdOf } from '../../prices.ts';
import * as Util from '../../Util.ts';
import * as MaxAds from '../MaxAds.ts';
import { data, keyOf, startOf } from './record.ts';
import { oldSettings } from './settings.ts';

const BEST = [0.88, 0.89, 0.9];
const WORST = [0.09, 0.1, 0.11];

/** Tells the app what follows from the latest banners. Answers a new ceiling instead, when that is asked for. */
export function updatePrices({ isToBeTold }: { isToBeTold: boolean }): { cpmCeil: string; cpmFloor: string } {
  const settings = data.pcbv2RuntimeData;
  const { bannerCPMMultipliers: forCeiling, priceFloorCPMMultipliers: forFloor, cpmCeilRefreshPercentage } = settings;
  const key = keyOf(settings.impressionBuckets, data.userNumBannerImpsForTheDay);
  const cpms = data.bannerCPMPerImpressionForPCBv2[key] ?? [];
  const mean = meanOf(cpms);
  const best = meanAt(cpms, BEST);

  const start = startOf(key) in forCeiling ? startOf(key) : '0';
  const ceilingRow = forCeiling[start] ?? {};
  const floorRow = forFloor[start] ?? forFloor['0'] ?? {};
  const [ceilingThreshold, floorThreshold] = [thresholdOf(ceilingRow, mean), thresholdOf(floorRow, mean)];
  const [ofMean, ofBest] = ceilingRow[Util.decimal(ceilingThreshold)] ?? [];
  const [ofMeanForFloor, ofWorst] = floorRow[Util.decimal(floorThreshold)] ?? [];
  const ceiling = Math.max(mean * ofMean, best * ofBest, settings.minCPMCeil);
  const floor = Math.min(mean * ofMeanForFloor, meanAt(cpms, WORST) * ofWorst, settings.maxCPMFloor);
  const none = { cpmCeil: '', cpmFloor: '' };
  // The servers' factors don't fit the buckets.
  if (Number.isNaN(ceiling + floor)) return none;

  const hasMoved = (price: number, last: number) => isNew(price, last, cpmCeilRefreshPercentage);
  const isCeilingNew = ceilingThreshold !== data.currentCPMCeilBucket || hasMoved(ceiling, data.currentCPMCeil);
  const isFloorNew = floorThreshold !== data.currentCPMFloorBucket || hasMoved(floor, data.currentCPMFloor);
  data.currentCPMCeilBucket = ceilingThreshold;
  data.currentCPMFloorBucket = floorThreshold;
  if (isCeilingNew) data.currentCPMCeil = ceiling;
  if (isFloorNew) data.currentCPMFloor = floor;

  const prices = { cpmCeil: Util.decimal(ceiling), cpmFloor: Util.decimal(floor) };
  if (!isCeilingNew) {
    Util.makeNativeCall('newCPMCeilAfterBannerImpression', prices);
    return none;
  }
  if (!isFloorNew) prices.cpmFloor = '';
  if (!isToBeTold) return prices;
  tellNewCeiling(prices, mean, best);
  return none;
}

/** The same for players who had a ceiling before there were buckets, and a floor. */
export function updateOldPrices(): void {
  const { bannerCPMMultipliers, cpmCeilRefreshPercentage, minCPMCeil } = oldSettings;
  const cpms = data.bannerCPMPerImpression;
  const [mean, best] = [meanOf(cpms), meanAt(cpms, BEST)];
  const [ofMean, ofBest] =
    bannerCPMMultipliers[`${thresholdOf(bannerCPMMultipliers, data.userNumBannerImpsForTheDay)}`] ?? [];
  const ceiling = Math.max(mean * ofMean, best * ofBest, minCPMCeil);
  if (Number.isNaN(ceiling)) return;
  const prices = { cpmCeil: Util.decimal(ceiling), cpmFloor: '' };
  if (isNew(ceiling, data.currentCPMCeil, cpmCeilRefreshPercentage)) {
    data.currentCPMCeil = ceiling;
    tellNewCeiling(prices, mean, best);
  } else Util.makeNativeCall('newCPMCeilAfterBannerImpression', prices);
}

/** Whether the price has moved by more than so many percent. */
function isNew(price: number, last: number, percent: number): boolean {
  return last === 0 || price / last < 1 - percent / 100 || price / last > 1 + percent / 100;
}

function tellNewCeiling(prices: { cpmCeil: string; cpmFloor: string }, mean: number, best: number): void {
  MaxAds.updateMaxBannerUserType();
  const adUnit = MaxAds.getBannerConfigForUserType();
  const numbers = [prices.cpmCeil, Util.decimal(mean), Util.decimal(best)] as const;
  Util.sendTracking('ad_tracking_max', 'banner', 'price_ceiling_set', ...numbers, adUnit ?? '', '');
  Util.makeNativeCall('setBannerCPMCeil', { ...prices, adUnit });
}
