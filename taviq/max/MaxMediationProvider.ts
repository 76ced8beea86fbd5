import { mediationData } from '../MediationData.ts';
import type { MediationInterface } from '../MediationInterface.ts';
import * as Util from '../Util.ts';
import { initDTBuildFeature, initEarlyCohortFeature } from './groups.ts';
import * as MaxAds from './MaxAds.ts';

const { data } = mediationData;

export const MaxMediationProvider: MediationInterface = {
  getMediationTrackingLabel: () => 'ad_tracking_max',
  setMediationConfig: MaxAds.setMaxConfig,

  handleSession({ buildNum, calendarDay, dtBuild, earlyCohort }) {
    MaxAds.checkBuild(buildNum);
    if (dtBuild !== undefined) initDTBuildFeature(dtBuild);
    if (earlyCohort !== undefined) initEarlyCohortFeature(earlyCohort, calendarDay);
    MaxAds.updateMaxUserTypes();
    Util.makeNativeCall('sessionData', {
      bannerVariant: data.userMaxBannersVariant,
      interstitialVariant: data.userMaxInterstitialsVariant,
      videoVariant: data.userMaxVideosVariant,
    });
  },

  forceUpdateSessionInfo() {},
  getMediationUnits: MaxAds.getMediationAdUnits,

  getMediationBannerUnit() {
    MaxAds.updateUserType('banners');
    return { BANNER: MaxAds.getBannerUnit() };
  },

  onImpressionReceived() {},
  saveData() {},
};
