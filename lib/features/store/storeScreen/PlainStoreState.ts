import * as navigation from '../../../../platform/navigation/index.ts';
import { Owner } from '../../../../platform/Owner.ts';
import * as EconomySpecific from '../../../game/EconomySpecific.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import type { Row } from '../catalogue.ts';
import * as NoAdsController from '../NoAdsController.ts';
import * as Payments from '../Payments.ts';
import * as StoreLogic from '../StoreLogic.ts';
import { CardListState } from './CardListState.ts';

export class PlainStoreState extends Owner {
  readonly list = new CardListState(getRowsToShow().length);

  constructor(trackGenus: string) {
    super();
    this.own(() => this.list.dispose());
    this.own(navigation.onBack(goBack));
    TrackUtil.sendDialogTracking('store', 'view', trackGenus, EconomySpecific.getInventoryForTracking());
  }
}

/** The game without adverts has two prices. A player sees one of them, until it is bought. */
export function getRowsToShow(): Row[] {
  const { rows = [] } = StoreLogic.catalogue.value ?? {};
  return rows.filter(({ pid }) => {
    if (!NoAdsController.isNoAdsPackage(pid)) return true;
    return !NoAdsController.isNoAdsPackageBuyer.value && pid === NoAdsController.getNoAdsPackagePricingPackage();
  });
}

export async function buy({ pid, value }: Row): Promise<void> {
  const product = await Payments.findForSale(pid);
  if (!product) return;
  track(NoAdsController.isNoAdsPackage(pid) ? pid : `b_${value}`);
  await Payments.makePurchase(product);
}

export function goBack(): void {
  track('back');
  navigation.pop();
}

function track(what: string): void {
  TrackUtil.sendProgressTracking('dialog', 'store', what);
}
