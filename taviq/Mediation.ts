import { isMap, parseJson, type Section } from '../platform/record.ts';
import { whole } from '../platform/runtimeText.ts';
import * as HistoricalClient from './HistoricalClient.ts';
import * as ITImpsDauImprovement from './ITImpsDauImprovement.ts';
import { IronsourceMediationProvider } from './ironsource/IronsourceMediationProvider.ts';
import { mediationData } from './MediationData.ts';
import type { MediationInterface } from './MediationInterface.ts';
import { MaxMediationProvider } from './max/MaxMediationProvider.ts';
import * as Runtime from './Runtime.ts';
import { type Impression, sessionInfo } from './session.ts';
import * as Util from './Util.ts';

const { data } = mediationData;

/** The service that plays the adverts now. */
export function provider(): MediationInterface {
  return data.mediationType === 'max' ? MaxMediationProvider : IronsourceMediationProvider;
}

/** Adverts begin with what was known last. */
export function init(): void {
  mediationData.load();
  configure();
  Util.makeNativeCall({ a: 'configLoaded' });
}

/** Whether the servers have said anything about this service. */
function configure(): boolean {
  const config = Runtime.getRawRuntime(`${data.mediationType}Ads`);
  if (config) provider().setMediationConfig(config);
  else Util.log(`nothing is known about ${data.mediationType}`);
  return Boolean(config);
}

export function saveData(): void {
  mediationData.save();
  provider().saveData();
  HistoricalClient.saveData();
}

/** Whether no session has begun today. The player's first visits may have been over before the adverts had loaded. */
export function isFirstToday(): boolean {
  return data.lastDay !== Util.getTodaysMidnightTimeStamp();
}

/** The player begins to play. The app then loads the adverts that are meant for this one. */
export function updateSessionInfo(message: Section): void {
  const session = sessionInfo.read(message);
  const { bv, itv, rvv } = session.maxVariants;
  data.mediationType = session.mediationType;
  data.userMaxBannersVariant = bv;
  data.userMaxInterstitialsVariant = itv;
  data.userMaxVideosVariant = rvv;
  data.userISVariant = session.ironsourceVariant;
  data.lastDay = Util.getTodaysMidnightTimeStamp();
  if (session.history !== undefined) HistoricalClient.init(session.isFirstSession);
  if (session.fewerInterstitials !== undefined) ITImpsDauImprovement.init(session.fewerInterstitials, session);
  if (configure()) provider().handleSession(session);
  tellUnits('unitsComputed');
}

/** A new day has begun, and the player has played all along. */
export function forceUpdateSessionInfo(message: Section): void {
  const session = sessionInfo.read(message);
  if (session.history !== undefined) HistoricalClient.handleAppResumeOnDayChange(session.isFirstSession);
  if (session.fewerInterstitials !== undefined) {
    ITImpsDauImprovement.resetItidiDataToNative();
    ITImpsDauImprovement.init(session.fewerInterstitials, session);
  }
  provider().forceUpdateSessionInfo(session);
  tellUnits('forceComputedUnits');
}

/** What the player's banners may cost has changed: the message goes to the app with the banners that fit. */
export function updateBannerAdUnit(prices: { cpmCeil: string; cpmFloor: string }): void {
  configure();
  const adUnits = JSON.stringify(provider().getMediationBannerUnit());
  Util.makeNativeCall({ a: 'updatedBannerUnitWithCPMCeil', ...prices, adUnits });
}

function tellUnits(a: 'unitsComputed' | 'forceComputedUnits'): void {
  Util.makeNativeCall({ a, adUnits: JSON.stringify(provider().getMediationUnits()) });
}

/** The app's messages name the service that they come from. */
function setMediationType({ mediationType }: Section): void {
  if (typeof mediationType === 'string') data.mediationType = mediationType;
}

/** An advert was seen. Without a revenue it doesn't count: no price could be made of it. */
export function onImpressionReceived(message: Section): void {
  setMediationType(message);
  const impression = readImpression(message.impressionInfo);
  if (!impression) return;
  provider().onImpressionReceived(impression);
  HistoricalClient.updateCPMCount(impression);
  if (impression.placement === 'INTERSTITIAL') ITImpsDauImprovement.updateITImpsDauImprovementThresholds(true);
}

function readImpression(info: unknown): Impression | undefined {
  const impression = parseJson(typeof info === 'string' ? info : undefined);
  if (!isMap(impression)) return undefined;
  const { placementType, revenue } = impression;
  if (typeof placementType !== 'string' || !Number.isFinite(revenue)) return undefined;
  return { placement: placementType, cpm: Number((Number(revenue) * 1000).toFixed(6)) };
}

/** The app tells of each puzzle that it was told of. */
export function handleOnPuzzleClear(message: Section): void {
  setMediationType(message);
  HistoricalClient.handleOnPuzzleClear(`${message.puzzleClearedType}`, whole(`${message.puzzleClearTime}`));
  ITImpsDauImprovement.updateITImpsDauImprovementThresholds(false);
}
