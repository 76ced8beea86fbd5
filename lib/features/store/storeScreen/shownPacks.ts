import { signal } from '@preact/signals';
import { after } from '../../../../platform/clock.ts';
import * as CustomRouteObserver from '../../../game/CustomRouteObserver.ts';
import type { Pack } from '../catalogue.ts';
import * as DealsLogic from '../DealsLogic/index.ts';
import * as NoAdsController from '../NoAdsController.ts';
import * as StoreLogic from '../StoreLogic.ts';

/*
 * Which packs the store with bundles shows: a few that go with the running deal, or all. They are chosen when the store
 * opens and after a purchase. If a deal ends in between, its card stays: nothing moves under the player's finger.
 */

/** Set for a moment to remove all packs; afterwards the store shows the new ones. */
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
  // The catalogue lists it at both prices; players only see theirs.
  return id === NoAdsController.getNoAdsPackagePricingPackage();
}

/** Called after a purchase: it may have ended a deal, and a first one brings other packs. */
export function refreshStoreView(): void {
  if (!StoreLogic.hasBundles() || CustomRouteObserver.screenName.peek() !== '/StoreScreen') return;
  removeStoreUI.value = true;
  updateStoreViews();
  after(100, () => {
    removeStoreUI.value = false;
  });
}
