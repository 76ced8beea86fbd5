import * as navigation from '../../../platform/navigation/index.ts';
import { Owner } from '../../../platform/Owner.ts';
import * as GameController from '../../game/GameController/index.ts';
import * as SoundController from '../../game/SoundController.ts';
import * as TrackUtil from '../../game/TrackUtil/index.ts';
import type { Components, Pack } from './catalogue.ts';
import { refreshStoreView } from './storeViews.ts';

/** What one order holds. */
export interface Goods {
  /** The product's own part of its id. */
  pid: string;
  isNoAds: boolean;
  /** What the plain store sells is no pack. */
  pack: Pack | undefined;
  contents: Components;
}

/** Thanks for a purchase, above whatever is on the screen. */
export class Gratification extends Owner {
  readonly enter = this.controller(1300);
  readonly exit = this.controller(160);

  constructor(readonly goods: Goods) {
    super();
    const overlay = navigation.insertOverlay('PurchaseGratification', { state: this });
    this.own(() => overlay.close());
    this.register(GameController.purchaseOverlay);
  }

  /** The player goes on, or the game does. */
  async close(): Promise<void> {
    if (this.exit.status !== 'dismissed') return;
    const { pack } = this.goods;
    const [id, worth] = pack ? [pack.id, this.worth()] : [];
    TrackUtil.sendProgressTracking('dialog', 'purchase_success', 'continue', id, worth);
    refreshStoreView();
    await this.exit.forward();
    this.dispose();
  }

  /** As rows write it. */
  worth(): string {
    const { coins, normalHints, burstHints } = this.goods.contents;
    return TrackUtil.getPurchaseValueForTracking(coins, normalHints, burstHints);
  }
}

/** Takes the place of thanks that still stand there. */
export function show(goods: Goods): void {
  GameController.purchaseOverlay.peek()?.dispose();
  const gratification = new Gratification(goods);
  SoundController.playSound('purchase_gratification.mp3');
  TrackUtil.sendDialogTracking('purchase_success', 'view', labelOf(goods), gratification.worth());
}

/** How rows call what was bought. */
export function labelOf({ pid, isNoAds, pack, contents }: Goods): string {
  return pack || isNoAds ? pid : `b__${contents.coins}`;
}
