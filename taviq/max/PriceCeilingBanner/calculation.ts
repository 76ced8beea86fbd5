import { type Factors, meanAt, meanOf, thresholdOf } from '../../prices.ts';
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
  const [ceilingFrom, [ofMean, ofBest]] = factorsFor(mean, forCeiling[start]);
  const [floorFrom, [ofMeanForFloor, ofWorst]] = factorsFor(mean, forFloor[start] ?? forFloor['0']);
  const ceiling = Math.max(mean * ofMean, best * ofBest, settings.minCPMCeil);
  const floor = Math.min(mean * ofMeanForFloor, meanAt(cpms, WORST) * ofWorst, settings.maxCPMFloor);
  const none = { cpmCeil: '', cpmFloor: '' };
  // The servers' factors don't fit the buckets.
  if (Number.isNaN(ceiling + floor)) return none;

  const hasMoved = (price: number, last: number) => isNew(price, last, cpmCeilRefreshPercentage);
  const isCeilingNew = ceilingFrom !== data.currentCPMCeilBucket || hasMoved(ceiling, data.currentCPMCeil);
  const isFloorNew = floorFrom !== data.currentCPMFloorBucket || hasMoved(floor, data.currentCPMFloor);
  data.currentCPMCeilBucket = ceilingFrom;
  data.currentCPMFloorBucket = floorFrom;
  if (isCeilingNew) data.currentCPMCeil = ceiling;
  if (isFloorNew) data.currentCPMFloor = floor;

  const prices = { cpmCeil: Util.decimal(ceiling), cpmFloor: Util.decimal(floor) };
  if (!isCeilingNew) {
    Util.makeNativeCall({ a: 'newCPMCeilAfterBannerImpression', ...prices });
    return none;
  }
  if (!isFloorNew) prices.cpmFloor = '';
  if (!isToBeTold) return prices;
  tellNewCeiling(prices, mean, best);
  return none;
}

/** From which mean on they hold, and the factors. */
function factorsFor(mean: number, row: Record<string, Factors> = {}): [from: number, factors: Factors] {
  const from = thresholdOf(row, mean);
  return [from, row[Util.decimal(from)] ?? []];
}

/** The same without buckets, and without a floor. */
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
  } else Util.makeNativeCall({ a: 'newCPMCeilAfterBannerImpression', ...prices });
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
  Util.makeNativeCall({ a: 'setBannerCPMCeil', ...prices, adUnit });
}
