import { bool, int, layout, listOf, may, real } from '../../platform/record.ts';
import { decimal, entriesIn, list, readEntry, table, whole } from '../../platform/runtimeText.ts';
import { StoredRecord } from '../../platform/StoredRecord.ts';
import * as Config from '../Config.ts';
import { mediationData } from '../MediationData.ts';
import { type Factors, meanAt, meanOf, thresholdOf } from '../prices.ts';
import * as Util from '../Util.ts';
import * as MaxAds from './MaxAds.ts';

/* Ceiling and floor for the price of adverts between puzzles. */

const settings = {
  eligibleDayNum: 2,
  minInterstitialImpsFromEligibleDay: 25,
  lastNumInterstitialImpsForCPMCalculation: 25,
  /** By how many adverts the player has seen. */
  interstitialCPMCeilMultipliers: { 0: [7, 4] } as Record<string, Factors>,
  interstitialCPMFloorMultipliers: { 0: [0.5, 0.8] } as Record<string, Factors>,
  // The app knows what these two are for.
  timeLimitForAdReload: 30,
  reloadCapPerImpression: 2,
  minCPMCeil: 1,
};

/** "0^7.0-4.0&10^6.0-3.0" */
const factors = table('&', '^', list('-', decimal));
const readers = {
  eligibleDayNum: whole,
  minInterstitialImpsFromEligibleDay: whole,
  lastNumInterstitialImpsForCPMCalculation: whole,
  interstitialCPMCeilMultipliers: factors,
  interstitialCPMFloorMultipliers: factors,
  timeLimitForAdReload: whole,
  reloadCapPerImpression: whole,
  minCPMCeil: decimal,
};

const stored = new StoredRecord(
  () => Config.pathOf('max_pcfit.json'),
  layout({
    userDayNum: may('userDayNum', int),
    userInterstitalImpsFromEligibleDay: may('userInterstitialImpsFromEligibleDay', int),
    isUserEligible: may('isUserEligible', bool),
    hasFeatureStarted: may('hasFeatureStarted', bool),
    /** In fact since the record was begun. */
    userNumITImpsForTheDay: may('userNumITImpsForTheDay', int),
    /** The newest first. */
    interstitalCPMPerImpression: may('interstitalCPMPerImpression', listOf(real)),
    currentCPMCeil: may('currentCPMCeil', real),
    currentCPMFloor: may('currentCPMFloor', real),
  }),
);
const { data } = stored;

let isInitDone = false;
/** Whether the servers have settings for the player's variant. */
let isVariantIn = false;
/** Whether the player's adverts are those with a ceiling. */
let isOn = false;

/** Once; other settings take effect at the next start. */
export function init(runtimes: string): void {
  if (isInitDone) return;
  const entries = entriesIn(runtimes, 'ampcf_it');
  const variant = mediationData.data.userMaxInterstitialsVariant;
  isVariantIn = entries.length === 2 && readEntry(settings, readers, entries.join('##'), variant, 8);
  stored.load();
  isInitDone = true;
  isOn = isVariantIn && data.hasFeatureStarted && hasUnits();
}

export function saveData(): void {
  if (isInitDone) stored.save();
}

export function updatePCFITDayInfo(day: number): void {
  data.userDayNum = day;
}

export function hasPCFITStartedForUser(): boolean {
  return isOn && data.hasFeatureStarted;
}

function hasUnits(): boolean {
  return MaxAds.chosen.interstitials.pc.it.length > 0;
}

export function updateUserInterstitialImpressionInfo(cpm: number): void {
  data.userNumITImpsForTheDay += 1;
  if (data.isUserEligible || data.userDayNum >= settings.eligibleDayNum) {
    const { lastNumInterstitialImpsForCPMCalculation: most } = settings;
    data.userInterstitalImpsFromEligibleDay += 1;
    data.interstitalCPMPerImpression = Util.putFirst(cpm, data.interstitalCPMPerImpression, most);
  }
  const hadStarted = data.isUserEligible && data.hasFeatureStarted;
  if (!hadStarted) {
    data.isUserEligible = isVariantIn && data.userDayNum >= settings.eligibleDayNum;
    data.hasFeatureStarted =
      data.isUserEligible && data.userInterstitalImpsFromEligibleDay >= settings.minInterstitialImpsFromEligibleDay;
  }
  if (data.hasFeatureStarted) updatePrices(!hadStarted);
  saveData();
}

function updatePrices(isFirst: boolean): void {
  const { interstitalCPMPerImpression: cpms, userNumITImpsForTheDay: seen } = data;
  if (!isVariantIn || !hasUnits() || cpms.length === 0) return;
  isOn = true;
  const factorsIn = (table: Record<string, Factors>) => table[`${thresholdOf(table, seen)}`] ?? [];
  const [ofMean = 0, ofBest = 0] = factorsIn(settings.interstitialCPMCeilMultipliers);
  const [ofMeanForFloor = 0, ofWorst = 0] = factorsIn(settings.interstitialCPMFloorMultipliers);
  const mean = meanOf(cpms);
  const ceiling = Math.max(mean * ofMean, meanAt(cpms, [0.8, 0.85, 0.9]) * ofBest, settings.minCPMCeil);
  const floor = Math.min(mean * ofMeanForFloor, meanAt(cpms, [0.1, 0.15, 0.2]) * ofWorst);
  if (ceiling <= 0 || floor <= 0) return;
  data.currentCPMCeil = ceiling;
  data.currentCPMFloor = floor;
  MaxAds.updateMaxInterstitialUserType();
  Util.makeNativeCall({ a: 'setInterstitialCPMCeil', ...getPrices(), updateAdUnit: `${isFirst}` });
}

/** As the app takes them. */
export function getPrices() {
  return {
    interstitialCPMCeil: Util.decimal(data.currentCPMCeil),
    interstitialCPMFloor: Util.decimal(data.currentCPMFloor),
    interstitialAdUnit: MaxAds.getInterstitialConfigForUserType(),
    timeLimitForAdReload: `${settings.timeLimitForAdReload}`,
    reloadCapPerImpression: `${settings.reloadCapPerImpression}`,
    updateAdUnit: 'false' as const,
  };
}
