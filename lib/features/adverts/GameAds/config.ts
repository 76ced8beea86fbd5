import type { Section } from '../../../../platform/record.ts';
import type { AdsConfig } from '../../../../taviq/AdMonetization.ts';
import * as QVRuntime from '../../../core/experiments/QVRuntime.ts';
import * as Util from '../../../core/Util/index.ts';
import * as GameUtil from '../../../game/GameUtil/index.ts';
import * as MyDataApp from '../../help/MyDataApp.ts';
import * as privacy from '../../settings/privacy.ts';
import { checkAndRetryShowBannerAd, isBannerAdShown } from './banners.ts';
import { noteLoadedInterstitial } from './interstitials.ts';
import { call } from './mediation.ts';
import { grantVideoReward, interstitialAdClosed, rewardedVideoClosed } from './outcomes.ts';
import { sendGameAdTracking } from './tracking.ts';
import { noteLoadedVideo } from './videos.ts';

/** What the game tells its adverts, and wants to hear of them. */
export async function getAdsConfig(): Promise<AdsConfig> {
  return {
    updatePlacementLoadStatus,
    grantVideoReward,
    rewardedVideoClosed,
    rewardedVideoViewFail: rewardedVideoClosed,
    interstitialAdDismiss: interstitialAdClosed,
    interstitialAdViewFail: interstitialAdClosed,
    checkAndGrantMediationConsent,
    afterViewCallback: ({ trackP }) => sendGameAdTracking(`${trackP ?? ''}`, 'view'),
    afterClickCallback: ({ trackP }) => sendGameAdTracking(`${trackP ?? ''}`, 'click'),
    calendarDayNum: GameUtil.getDForUser(),
    buildNum: Util.safeInt(await Util.getBuildVersion()),
    maxPCBObj: { initPCB: true, pcbRuntimes: JSON.stringify(getBannerRuntimes()) },
    maxDTObj: { initDT: false, dtRuntimes: '' },
    maxECObj: { initEC: false, ecRuntimes: getPlatformRuntime('amec') },
    maxPCFITObj: { initPCFIT: false, pcfitRuntimes: JSON.stringify(getInterstitialRuntimes()) },
    historicClientInfo: { initHistoric: true },
  };
}

// Each of these has its own way to say that a value is missing.

function getBannerRuntimes(): Section {
  const names = ['ampcb', 'ampcb_control', 'ampcb_var'];
  return Object.fromEntries(names.map((name) => [name, getPlatformRuntime(name)]));
}

function getInterstitialRuntimes(): Section {
  const names = ['ampcf_it_control', 'ampcf_it_var'];
  return Object.fromEntries(names.map((name) => [name, QVRuntime.getRawRuntime(name) ?? null]));
}

function getPlatformRuntime(name: string): string {
  return QVRuntime.getRawRuntime(Util.isAndroid() ? name : `${name}_ios`) ?? '';
}

/** Something was loaded, or could not be. */
function updatePlacementLoadStatus(isLoaded: boolean, placement: string): void {
  if (!isLoaded) return;
  if (placement === 'BANNER') {
    sendGameAdTracking('banner', 'view', `${isBannerAdShown}`);
    // The first one is asked for before it can be there.
    checkAndRetryShowBannerAd();
  }
  noteLoadedInterstitial(placement);
  noteLoadedVideo(placement);
}

function checkAndGrantMediationConsent(): void {
  if (privacy.shouldShowPrivacyPolicyPopup()) return;
  call(MyDataApp.myData.isOptedOut ? 'revokeConsent' : 'grantConsent');
}
