import { bool, int, layout, listOf, may, real, text } from '../../platform/record.ts';
import { entriesIn, readEntry, whole } from '../../platform/runtimeText.ts';
import { StoredRecord } from '../../platform/StoredRecord.ts';
import * as Config from '../Config.ts';
import { mediationData } from '../MediationData.ts';
import { meanOf } from '../prices.ts';
import * as Util from '../Util.ts';
import * as IronsourceAds from './IronsourceAds.ts';

/* From what the player's latest banners have earned follows the price range in which the next ones are looked for. */

const settings = {
  eligibleDayNum: 2,
  minBannerImpsFromEligibleDay: 100,
  lastNumBannerImpsForCPMCalculation: 100,
};
const readers = {
  eligibleDayNum: whole,
  minBannerImpsFromEligibleDay: whole,
  lastNumBannerImpsForCPMCalculation: whole,
};

const stored = new StoredRecord(
  () => Config.pathOf('ironsource_pc.json'),
  layout({
    userDayNum: may('userDayNum', int),
    userBannerImpsFromEligibleDay: may('userBannerImpsFromEligibleDay', int),
    isUserEligible: may('isUserEligible', bool),
    hasFeatureStarted: may('hasFeatureStarted', bool),
    /** The newest first. */
    bannerCPMPerImpression: may('bannerCPMPerImpression', listOf(real)),
    currentCPMBucket: may('currentCPMBucket', text),
    isLimitAdTracking: may('isLimitAdTracking', bool),
  }),
);
const { data } = stored;

/** Whether the servers have settings for the player's variant. Until then, each session looks for them. */
let isVariantIn = false;
let isOn = false;

export function init(runtimes: string, isLimitAdTracking: boolean): void {
  if (isVariantIn) return;
  const entries = entriesIn(runtimes, 'ampcb');
  isVariantIn =
    entries.length === 2 && readEntry(settings, readers, entries.join('##'), mediationData.data.userISVariant, 4);
  stored.load();
  if (data.isLimitAdTracking !== isLimitAdTracking) {
    // Adverts earn differently then.
    stored.clear();
    data.isLimitAdTracking = isLimitAdTracking;
  }
  isOn = isVariantIn && data.hasFeatureStarted && IronsourceAds.segments.pcV2.length > 0;
}

export function saveData(): void {
  if (isVariantIn) stored.save();
}

export function updatePriceCeilingSessionInfo(day: number): void {
  data.userDayNum = day;
}

/** The price range, once there is one. */
export function getCurrentCPMBucket(): string {
  return isOn ? data.currentCPMBucket : '';
}

export function handleOnImpressionReceived(cpm: number): void {
  const { eligibleDayNum, minBannerImpsFromEligibleDay, lastNumBannerImpsForCPMCalculation } = settings;
  const isDue = data.userDayNum >= eligibleDayNum;
  if (data.isUserEligible || isDue) data.userBannerImpsFromEligibleDay += 1;
  data.bannerCPMPerImpression = Util.putFirst(cpm, data.bannerCPMPerImpression, lastNumBannerImpsForCPMCalculation);
  if (!data.hasFeatureStarted) {
    data.isUserEligible = isVariantIn && isDue;
    data.hasFeatureStarted = data.isUserEligible && data.userBannerImpsFromEligibleDay >= minBannerImpsFromEligibleDay;
  }
  if (data.hasFeatureStarted) updateBucket();
  saveData();
}

function updateBucket(): void {
  // Ranges are written as "5to10" and "10plus", in hundredths.
  const average = meanOf(data.bannerCPMPerImpression) * 100;
  const bucket = IronsourceAds.segments.pcV2.findLast((range) => Number.parseFloat(range) <= average);
  if (bucket === undefined || bucket === data.currentCPMBucket) return;
  data.currentCPMBucket = bucket;
  // New players have adverts of their own, whatever these earn.
  if (IronsourceAds.isInEarlyCohort()) return;
  isOn = true;
  Util.sendTracking('ad_tracking_is', 'banner', 'price_ceiling_set', bucket, Util.decimal(average), '', '', '');
  Util.makeNativeCall({ a: 'setCPMBucket', pcBucket: bucket });
}
