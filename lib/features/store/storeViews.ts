import { signal } from '@preact/signals';
import { after } from '../../../platform/clock.ts';
import * as CustomRouteObserver from '../../game/CustomRouteObserver.ts';
import type { Pack } from './catalogue.ts';
import * as DealsLogic from './DealsLogic/index.ts';
import * as NoAdsController from './NoAdsController.ts';
import * as StoreLogic from './StoreLogic.ts';

/*
 * Which packs the store with bundles shows: a few that suit the deal that runs, or all. This is chosen when the store
 * opens and after a purchase; a deal that ends meanwhile takes nothing away under the player's finger.
 */

/** The store stands empty for a moment, and then shows its packs anew. */
export const removeStoreUI = signal(false);

let views: Record<'mini' | 'full', readonly string[]> = { mini: [], full: [] };
let dealToShowInStore = '';

export function updateStoreViews(): void {
  const key = DealsLogic.getPackKey();
  const { miniStoreViews = {}, fullStoreViews = {} } = StoreLogic.storeScreenData() ?? {};
  dealToShowInStore = StoreLogic.getPackgeInfo(key)?.id ?? '';
  views = {
    mini: miniStoreViews[`${key}_view`] ?? miniStoreViews.no_deal ?? [],
    full: fullStoreViews.view_1 ?? [],
  };
}

export function getPacksToShow(view: 'mini' | 'full'): Pack[] {
  return views[view]
    .map(StoreLogic.getPackgeInfo)
    .filter((pack) => pack !== undefined)
    .filter(shouldShowPackageInStore);
}

export function shouldShowPackageInStore({ type, id }: Pack): boolean {
  if (type === 'COINS' || type === 'BUNDLE') return true;
  if (type === 'LD' || type === 'RD') return id === dealToShowInStore;
  if (type !== 'NO_ADS' || NoAdsController.isNoAdsPackageBuyer.value) return false;
  // The catalogue has it at both prices.
  return id === NoAdsController.getNoAdsPackagePricingPackage();
}

/** A purchase may have ended a deal, or changed which packs the player is offered. */
export function refreshStoreView(): void {
  if (!StoreLogic.hasBundles() || CustomRouteObserver.screenName.peek() !== '/StoreScreen') return;
  removeStoreUI.value = true;
  updateStoreViews();
  after(100, () => {
    removeStoreUI.value = false;
  });
}
