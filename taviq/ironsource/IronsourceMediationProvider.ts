import { mediationData } from '../MediationData.ts';
import type { MediationInterface } from '../MediationInterface.ts';
import * as Util from '../Util.ts';
import * as IronsourceAds from './IronsourceAds.ts';

export const IronsourceMediationProvider: MediationInterface = {
  getMediationTrackingLabel: () => 'ad_tracking_is',
  setMediationConfig: IronsourceAds.setSegmentConfig,

  handleSession({ buildNum, calendarDay, dtBuild, earlyCohort }) {
    IronsourceAds.checkBuild(buildNum);
    if (dtBuild !== undefined) IronsourceAds.initDTBuildFeature(dtBuild);
    if (earlyCohort !== undefined) IronsourceAds.initEarlyCohortFeature(earlyCohort, calendarDay);
    IronsourceAds.updateIronsourceUserType(buildNum);
    Util.makeNativeCall('sessionData', { userISSegment: mediationData.data.userISVariant });
  },

  forceUpdateSessionInfo({ buildNum, calendarDay }) {
    IronsourceAds.updateEarlyCohortEligibility(calendarDay);
    IronsourceAds.updateIronsourceUserType(buildNum);
  },

  getMediationUnits: IronsourceAds.getMediationSegment,
  getMediationBannerUnit: () => ({}),
  onImpressionReceived() {},
  saveData() {},
};
