import { computed } from '@preact/signals';
import { after } from '../../../platform/clock.ts';
import * as navigation from '../../../platform/navigation/index.ts';
import { Owner } from '../../../platform/Owner.ts';
import * as CustomRouteObserver from '../../game/CustomRouteObserver.ts';
import * as SoundController from '../../game/SoundController.ts';
import * as TrackUtil from '../../game/TrackUtil/index.ts';
import type { Components, Pack } from './catalogue.ts';
import { purchaseOverlay } from './purchaseOverlay.ts';
import { refreshStoreView } from './storeScreen/shownPacks.ts';

/** What was bought with one order. */
export interface Goods {
  /** The last part of the product's id. */
  pid: string;
  isNoAds: boolean;
  /** None for the products of the plain store. */
  pack: Pack | undefined;
  contents: Components;
}

/** The celebration of a purchase, over whatever is on the screen. */
export class Gratification extends Owner {
  readonly enter = this.controller(1300);
  readonly exit = this.controller(160);
  /** Until then, the screen below is out of focus. */
  private readonly isStaying = computed(() => this.exit.value === 0);

  constructor(readonly goods: Goods) {
    super();
    const overlay = navigation.insertOverlay(
      'PurchaseGratification',
      { state: this },
      { blursBelow: () => this.isStaying.value },
    );
    this.own(() => overlay.close());
    // Also when it goes with what was open below it.
    overlay.closed.then(() => this.dispose());
    this.register(purchaseOverlay);
  }

  /** Called by the Continue button, and when the game moves on to the outro. */
  async close(): Promise<void> {
    if (this.exit.status !== 'dismissed') return;
    const { pack } = this.goods;
    const [id, worth] = pack ? [pack.id, this.worth()] : [];
    TrackUtil.sendProgressTracking('dialog', 'purchase_success', 'continue', id, worth);
    refreshStoreView();
    await this.exit.forward();
    this.dispose();
  }

  /** The contents as tracking writes them. */
  worth(): string {
    const { coins, normalHints, burstHints } = this.goods.contents;
    return TrackUtil.getPurchaseValueForTracking(coins, normalHints, burstHints);
  }
}

const waiting: Goods[] = [];

/** What was paid for overnight arrives together: each purchase is celebrated by itself. */
export function show(goods: Goods): void {
  waiting.push(goods);
  celebrateNext();
}

function celebrateNext(): void {
  if (purchaseOverlay.peek()) return;
  // The title isn't covered: it ends by itself.
  if (CustomRouteObserver.screenName.peek() === '/LoadingScreen') {
    after(100, celebrateNext);
    return;
  }
  const goods = waiting.shift();
  if (!goods) return;
  const gratification = new Gratification(goods);
  // At once, before anything else sees that the player is free.
  gratification.own(celebrateNext);
  SoundController.playSound('purchase_gratification.mp3');
  TrackUtil.sendProgressTracking('dialog', 'purchase_success', 'view', labelOf(goods), gratification.worth());
}

/** The purchase's name in tracking. */
export function labelOf({ pid, isNoAds, pack, contents }: Goods): string {
  return pack || isNoAds ? pid : `b__${contents.coins}`;
}
