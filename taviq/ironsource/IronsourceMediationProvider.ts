import { mediationData } from '../MediationData.ts';
import type { MediationInterface } from '../MediationInterface.ts';
import * as Util from '../Util.ts';
import * as IronsourceAds from './IronsourceAds.ts';
import * as PriceCeiling from './PriceCeiling.ts';

export const IronsourceMediationProvider: MediationInterface = {
  getMediationTrackingLabel: () => 'ad_tracking_is',
  setMediationConfig: IronsourceAds.setSegmentConfig,

  handleSession({ buildNum, calendarDay, dtBuild, earlyCohort, ironsourceCeiling, isLimitAdTracking }) {
    IronsourceAds.checkBuild(buildNum);
    if (dtBuild !== undefined) IronsourceAds.initDTBuildFeature(dtBuild);
    if (earlyCohort !== undefined) IronsourceAds.initEarlyCohortFeature(earlyCohort, calendarDay);
    if (ironsourceCeiling !== undefined) PriceCeiling.init(ironsourceCeiling, isLimitAdTracking);
    PriceCeiling.updatePriceCeilingSessionInfo(calendarDay);
    IronsourceAds.updateIronsourceUserType(buildNum);
    Util.makeNativeCall({ a: 'sessionData', userISSegment: mediationData.data.userISVariant });
  },

  forceUpdateSessionInfo({ buildNum, calendarDay }) {
    IronsourceAds.updateEarlyCohortEligibility(calendarDay);
    PriceCeiling.updatePriceCeilingSessionInfo(calendarDay);
    IronsourceAds.updateIronsourceUserType(buildNum);
  },

  getMediationUnits: IronsourceAds.getMediationSegment,
  getMediationBannerUnit: () => ({}),

  onImpressionReceived({ placement, cpm }) {
    if (placement === 'BANNER') PriceCeiling.handleOnImpressionReceived(cpm);
  },

  saveData: PriceCeiling.saveData,
};
