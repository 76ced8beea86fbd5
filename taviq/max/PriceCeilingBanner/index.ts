import * as Mediation from '../../Mediation.ts';
import * as Util from '../../Util.ts';
import { updateOldPrices, updatePrices } from './calculation.ts';
import { data, keyOf, keysOf, startOf, stored } from './record.ts';
import * as runtimes from './settings.ts';

/*
 * Ceiling and floor for the price of banners. They hold from when the player has seen enough banners in each bucket. Who
 * had a ceiling before there were buckets keeps it until then.
 */

let isInitDone = false;
let isOn = false;

/** Once. */
export function init(json: string): void {
  if (isInitDone) return;
  isInitDone = true;
  isOn = true;
  runtimes.init(json);
  stored.load();
  if (!data.buildUpdateFlowDone && data.isUserEligible && data.hasFeatureStarted) {
    data.buildUpdateFlowDone = true;
    data.canRunPCBv1 = true;
  }
  takeOverSettings();
}

function takeOverSettings(): void {
  const { settings } = runtimes;
  const own = data.pcbv2RuntimeData;
  data.pcbv2RuntimeData = settings;
  if (!hasBuckets() || areFull(settings.impressionBuckets)) return;
  data.pcbv2RuntimeData = {
    ...own,
    eligibleDayNum: settings.eligibleDayNum,
    cpmCeilRefreshPercentage: settings.cpmCeilRefreshPercentage,
    minCPMCeil: settings.minCPMCeil,
    maxCPMFloor: settings.maxCPMFloor,
  };
}

export function saveData(): void {
  if (isOn) stored.save();
}

/** Whether the player's banners have a ceiling. */
export function hasPCBStartedForUser(): boolean {
  return isOn && (hasOldCeiling() || hasBuckets());
}

export function getCeiling(): string {
  return Util.decimal(data.currentCPMCeil);
}

function hasOldCeiling(): boolean {
  return data.canRunPCBv1 && data.isUserEligible && data.hasFeatureStarted;
}

function hasBuckets(): boolean {
  return data.isUserEligibleForPCBv2 && data.hasFeatureStartedForPCBv2;
}

/** Whether the player has seen enough banners in each bucket. */
function areFull(buckets: string[]): boolean {
  const { userBannerImpsFromEligibleDayForPCBv2: seen } = data;
  const { minBannerImpsFromEligibleDay: least } = runtimes.settings;
  return keysOf(buckets).every((key) => (seen[key] ?? -1) >= (least[startOf(key)] ?? 0));
}

/** The player comes for the first time on this day. */
export function updatePCBDayInfo(day: number): void {
  if (!isOn) return;
  data.userDayNum = day;
  data.userNumBannerImpsForTheDay = 0;
}

/** The player comes again. Whose variant has no ceiling any more begins anew with the next start. */
export function updateSessionInfoForPCB(): void {
  if (!isOn || runtimes.isVariantEligible(data.canRunPCBv1)) return;
  stored.clear();
  saveData();
  isOn = false;
}

export function updateUserBannerImpressionInfo(cpm: number): void {
  if (!isOn) return;
  data.userNumBannerImpsForTheDay += 1;
  const { oldSettings } = runtimes;
  if ((data.canRunPCBv1 && data.isUserEligible) || data.userDayNum >= oldSettings.eligibleDayNum) {
    data.userBannerImpsFromEligibleDay += 1;
    const most = oldSettings.lastNumBannerImpsForCPMCalculation;
    data.bannerCPMPerImpression = Util.putFirst(cpm, data.bannerCPMPerImpression, most);
  }
  if (data.isUserEligibleForPCBv2 || data.userDayNum >= data.pcbv2RuntimeData.eligibleDayNum) putInBuckets(cpm);
  if (!hasBuckets()) checkStart();
  if (hasOldCeiling()) updateOldPrices();
  else if (hasBuckets()) updatePrices({ isToBeTold: true });
  saveData();
}

/** Into the player's own, and the new ones that may take their place. */
function putInBuckets(cpm: number): void {
  const layouts = [runtimes.settings, data.pcbv2RuntimeData];
  const count = data.userNumBannerImpsForTheDay;
  const buckets = new Map(layouts.map((layout) => [keyOf(layout.impressionBuckets, count), layout]));
  const { userBannerImpsFromEligibleDayForPCBv2: seen, bannerCPMPerImpressionForPCBv2: cpms } = data;
  for (const [key, { lastNumBannerImpsForCPMCalculation: most }] of buckets) {
    seen[key] = (seen[key] ?? 0) + 1;
    cpms[key] = Util.putFirst(cpm, cpms[key] ?? [], most[startOf(key)]);
  }
}

function checkStart(): void {
  const isDue = data.userDayNum >= data.pcbv2RuntimeData.eligibleDayNum;
  data.isUserEligibleForPCBv2 = isDue && runtimes.isVariantEligible(data.canRunPCBv1);
  data.hasFeatureStartedForPCBv2 = data.isUserEligibleForPCBv2 && areFull(data.pcbv2RuntimeData.impressionBuckets);
  if (!data.hasFeatureStartedForPCBv2) return;
  data.canRunPCBv1 = false;
  data.isUserEligible = false;
  data.hasFeatureStarted = false;
  Mediation.updateBannerAdUnit(updatePrices({ isToBeTold: false }));
}
