import { mediationData } from '../MediationData.ts';
import type { MediationInterface } from '../MediationInterface.ts';
import type { SessionInfo } from '../session.ts';
import * as Util from '../Util.ts';
import { initDTBuildFeature, initEarlyCohortFeature } from './groups.ts';
import * as MaxAds from './MaxAds.ts';
import * as PriceCeilingBanner from './PriceCeilingBanner/index.ts';
import * as PriceCeilingInterstitial from './PriceCeilingInterstitial.ts';

export const MaxMediationProvider: MediationInterface = {
  getMediationTrackingLabel: () => 'ad_tracking_max',
  setMediationConfig: MaxAds.setMaxConfig,

  handleSession(session) {
    MaxAds.checkBuild(session.buildNum);
    startFeatures(session);
    if (session.isFirstSession) PriceCeilingBanner.updatePCBDayInfo(session.calendarDay);
    else PriceCeilingBanner.updateSessionInfoForPCB();
    PriceCeilingInterstitial.updatePCFITDayInfo(session.calendarDay);
    MaxAds.updateMaxUserTypes();
    sendSessionDataToNative();
  },

  forceUpdateSessionInfo() {},
  getMediationUnits: MaxAds.getMediationAdUnits,

  getMediationBannerUnit() {
    MaxAds.updateMaxBannerUserType();
    return { BANNER: MaxAds.getBannerConfigForUserType() };
  },

  onImpressionReceived({ placement, cpm }) {
    if (placement === 'BANNER') PriceCeilingBanner.updateUserBannerImpressionInfo(cpm);
    if (placement === 'INTERSTITIAL') PriceCeilingInterstitial.updateUserInterstitialImpressionInfo(cpm);
  },

  saveData() {
    PriceCeilingBanner.saveData();
    PriceCeilingInterstitial.saveData();
  },
};

function startFeatures({ calendarDay, bannerCeiling, dtBuild, interstitialCeiling, earlyCohort }: SessionInfo): void {
  if (bannerCeiling !== undefined) PriceCeilingBanner.init(bannerCeiling);
  if (dtBuild !== undefined) initDTBuildFeature(dtBuild);
  if (interstitialCeiling !== undefined) PriceCeilingInterstitial.init(interstitialCeiling);
  if (earlyCohort !== undefined) initEarlyCohortFeature(earlyCohort, calendarDay);
}

function sendSessionDataToNative(): void {
  const { userMaxBannersVariant, userMaxInterstitialsVariant, userMaxVideosVariant } = mediationData.data;
  Util.makeNativeCall({
    a: 'sessionData',
    bannerVariant: userMaxBannersVariant,
    interstitialVariant: userMaxInterstitialsVariant,
    videoVariant: userMaxVideosVariant,
    ...(PriceCeilingBanner.hasPCBStartedForUser() && {
      bannerCPMCeil: PriceCeilingBanner.getCeiling(),
      bannerAdUnit: MaxAds.getBannerConfigForUserType(),
    }),
    ...(PriceCeilingInterstitial.hasPCFITStartedForUser() && PriceCeilingInterstitial.getPrices()),
  });
}
