import * as AdMonetization from '../../../../taviq/AdMonetization.ts';
import * as Settings from '../../../core/Settings.ts';
import { getAdsConfig } from './config.ts';
import { call } from './mediation.ts';

/** The game joins its adverts when these have loaded. */
export async function startAds(): Promise<void> {
  await AdMonetization.init(Settings.get());
  call('init', { config: await getAdsConfig() });
  call('checkMediationConsent');
}
