import { bool, int, layout, listOf, mapOf, may, real } from '../../../platform/record.ts';
import { StoredRecord } from '../../../platform/StoredRecord.ts';
import * as Config from '../../Config.ts';
import { settingsLayout } from './settings.ts';

/** What is known of the player's banners. Lists begin with the newest. */
export const stored = new StoredRecord(
  () => Config.pathOf('max_pcb.json'),
  layout({
    userDayNum: may('userDayNum', int),
    userBannerImpsFromEligibleDay: may('userBannerImpsFromEligibleDay', int),
    isUserEligible: may('isUserEligible', bool),
    hasFeatureStarted: may('hasFeatureStarted', bool),
    userNumBannerImpsForTheDay: may('userNumBannerImpsForTheDay', int),
    bannerCPMPerImpression: may('bannerCPMPerImpression', listOf(real)),
    userBannerImpsFromEligibleDayForPCBv2: may('userBannerImpsFromEligibleDayForPCBv2', mapOf(int)),
    isUserEligibleForPCBv2: may('isUserEligibleForPCBv2', bool),
    hasFeatureStartedForPCBv2: may('hasFeatureStartedForPCBv2', bool),
    bannerCPMPerImpressionForPCBv2: may('bannerCPMPerImpressionForPCBv2', mapOf(listOf(real))),
    /** The player's own: after the start, buckets and factors stay until all new buckets are full. */
    pcbv2RuntimeData: may('pcbv2RuntimeData', settingsLayout),
    /** From which mean CPM on the last factors held. */
    currentCPMCeilBucket: may('currentCPMCeilBucket', real),
    currentCPMFloorBucket: may('currentCPMFloorBucket', real),
    /** 0 is none yet. */
    currentCPMCeil: may('currentCPMCeil', real),
    currentCPMFloor: may('currentCPMFloor', real),
    /** A ceiling from before there were buckets has been taken over … */
    buildUpdateFlowDone: may('buildUpdateFlowDone', bool),
    /** … and holds. */
    canRunPCBv1: may('canRunPCBv1', bool),
  }),
);
export const { data } = stored;

/** The buckets' names: "0_16" and "16_#". */
export function keysOf(buckets: string[]): string[] {
  return buckets.map((first, i) => `${first}_${buckets[i + 1] ?? '#'}`);
}

/** The bucket of the day's banner with this number. What comes before the first bucket falls into the last one. */
export function keyOf(buckets: string[], count: number): string {
  return keysOf(buckets).at(buckets.findLastIndex((first) => Number(first) <= count)) ?? '';
}

/** Under which settings speak of the bucket. */
export function startOf(key: string): string {
  return key.replace(/_.*/, '');
}
