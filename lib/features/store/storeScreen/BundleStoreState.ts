import { signal } from '@preact/signals';
import * as navigation from '../../../../platform/navigation/index.ts';
import { Owner } from '../../../../platform/Owner.ts';
import * as EconomySpecific from '../../../game/EconomySpecific.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import type { Pack } from '../catalogue.ts';
import * as Payments from '../Payments.ts';
import * as StoreLogic from '../StoreLogic.ts';
import * as shownPacks from './shownPacks.ts';

export class BundleStoreState extends Owner {
  /** Whether it shows a few packs that suit the moment, or all. */
  readonly view = signal<'mini' | 'full'>(StoreLogic.ministoreSwitch ? 'mini' : 'full');

  constructor(
    private readonly trackGenus: string,
    useDCDialog: boolean,
  ) {
    super();
    this.own(navigation.onBack(() => this.goBack()));
    shownPacks.updateStoreViews();
    this.track(useDCDialog ? TrackUtil.sendDCDialogTracking : TrackUtil.sendDialogTracking, 'view');
  }

  readonly showFullStoreView = () => {
    this.view.value = 'full';
    this.track(TrackUtil.sendDialogTracking, 'view');
  };

  buy(pack: Pack): void {
    this.track(TrackUtil.sendDialogTracking, pack.id);
    Payments.makePurchaseWrapper(pack);
  }

  readonly goBack = () => {
    this.track((...words) => TrackUtil.sendProgressTracking('dialog', ...words), 'back');
    navigation.pop();
  };

  private track(send: typeof TrackUtil.sendDialogTracking, what: string): void {
    const store = this.view.peek() === 'mini' ? 'mini_store' : 'store';
    send(store, what, this.trackGenus, EconomySpecific.getInventoryForTracking());
  }
}
