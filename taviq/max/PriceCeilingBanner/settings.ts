import { int, isMap, layout, listOf, mapOf, may, parseJson, real, text } from '../../../platform/record.ts';
import { decimal, entriesIn, list, readEntry, readText, table, whole } from '../../../platform/runtimeText.ts';
import { mediationData } from '../../MediationData.ts';
import type { Factors } from '../../prices.ts';

/** For players who had a ceiling before there were buckets. */
export const oldSettings = {
  eligibleDayNum: 2,
  /** Nobody starts any more. */
  minBannerImpsFromEligibleDay: 100,
  lastNumBannerImpsForCPMCalculation: 100,
  /** By how many banners the player has seen today. */
  bannerCPMMultipliers: { 0: [3, 1.5], 16: [2.4, 1.2] } as Record<string, Factors>,
  /** For each variant, 1 or 0. */
  eligibleVariants: [0, 0, 1, 0, 0, 0, 0, 0, 0, 0],
  cpmCeilRefreshPercentage: 10,
  minCPMCeil: 1,
};

const oldReaders = {
  eligibleDayNum: whole,
  minBannerImpsFromEligibleDay: whole,
  lastNumBannerImpsForCPMCalculation: whole,
  /** "0^3.0-1.5&16^2.4-1.2" */
  bannerCPMMultipliers: table('&', '^', list('-', decimal)),
  eligibleVariants: list('-', whole),
  cpmCeilRefreshPercentage: whole,
  minCPMCeil: decimal,
};

const counts = { 0: 30, 16: 75 };
const multipliers = {
  0: { '0.0': [3.5, 2], '1.5': [3, 1.8], '3.0': [2.5, 1.5] },
  16: { '0.0': [2.5, 1.5], '2.0': [2.2, 1.2], '3.0': [2, 1.5] },
};
const byBucket = mapOf(mapOf(listOf(real)));

/**
 * A day's banners fall into buckets, by how many the player has seen before. Each bucket has its name from its first
 * banner, and factors of its own by the mean CPM.
 */
export const settingsLayout = layout({
  eligibleDayNum: may('eligibleDayNum', int, 2),
  impressionBuckets: may('impressionBuckets', listOf(text), ['0', '16']),
  minBannerImpsFromEligibleDay: may('minBannerImpsFromEligibleDay', mapOf(int), counts),
  lastNumBannerImpsForCPMCalculation: may('lastNumBannerImpsForCPMCalculation', mapOf(int), counts),
  bannerCPMMultipliers: may('bannerCPMMultipliers', byBucket, multipliers),
  priceFloorCPMMultipliers: may('priceFloorCPMMultipliers', byBucket, multipliers),
  /** By how much a price changes before it counts as a new one. */
  cpmCeilRefreshPercentage: may('cpmCeilRefreshPercentage', int, 10),
  minCPMCeil: may('minCPMCeil', real, 1),
  maxCPMFloor: may('maxCPMFloor', real),
});

/** "0^30&16^75" */
const countsByBucket = table('&', '^', whole);
/** "0=0.0^3.5_2.0|1.5^3.0_1.8&16=0.0^2.5_1.5" */
const factorsByBucket = table('&', '=', table('|', '^', list('_', decimal)));
const readers = {
  eligibleDayNum: whole,
  impressionBuckets: list('_', (first) => first),
  minBannerImpsFromEligibleDay: countsByBucket,
  lastNumBannerImpsForCPMCalculation: countsByBucket,
  bannerCPMMultipliers: factorsByBucket,
  priceFloorCPMMultipliers: factorsByBucket,
  cpmCeilRefreshPercentage: whole,
  minCPMCeil: decimal,
  maxCPMFloor: decimal,
};

/** What the servers say now. */
export const settings = settingsLayout.empty();
/** Whether they have settings for the player's variant. */
let isVariantIn = false;

/** Once; other settings take effect at the next start. */
export function init(json: string): void {
  const runtimes = parseJson(json);
  if (isMap(runtimes) && typeof runtimes.ampcb === 'string') readText(oldSettings, oldReaders, runtimes.ampcb, 4);
  const entries = entriesIn(json, 'ampcb').filter(Boolean);
  const variant = mediationData.data.userMaxBannersVariant;
  isVariantIn = entries.length === 2 && readEntry(settings, readers, entries.join('##'), variant, 8);
}

export function isVariantEligible(isOld: boolean): boolean {
  return isOld ? oldSettings.eligibleVariants[mediationData.data.userMaxBannersVariant] === 1 : isVariantIn;
}
