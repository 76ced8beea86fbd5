import * as CustomRouteObserver from '../../../game/CustomRouteObserver.ts';
import { checkToShowBannerAds } from './banners.ts';
import { getAdsConfig } from './config.ts';
import { call } from './mediation.ts';
import * as placements from './placements.ts';
import { updateRuntimes } from './settings.ts';
import { checkAndRefreshState } from './videos.ts';

/** Once, before anything else here. */
export function init(): void {
  placements.init();
  updateRuntimes();
  checkAndRefreshState();
}

/** The adverts are there: the game joins them. */
export async function join(): Promise<void> {
  call('init', { config: await getAdsConfig() });
  call('checkMediationConsent');
  checkToShowBannerAds(CustomRouteObserver.screenName.peek());
}
