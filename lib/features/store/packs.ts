import * as GameController from '../../game/GameController/index.ts';
import type { Pack } from './catalogue.ts';
import * as Payments from './Payments.ts';
import * as StoreLogic from './StoreLogic.ts';

/** What the contents are worth in coins. */
function getComponentValueForPack({ components: { coins, normalHints, burstHints } }: Pack): number {
  const { normalHintCost, burstHintCost } = GameController;
  return coins + normalHints * normalHintCost.peek() + burstHints * burstHintCost.peek();
}

interface OldPrice {
  formattedStrikedPrice: string;
  /** In percent; 0 if the card doesn't show it. */
  discount: number;
}

/** What the contents would cost separately, if the pack shows that and saves at least a dollar. */
export function getStrikedPriceAndDiscount(pack: Pack): OldPrice | undefined {
  const product = Payments.getPurchaseDetails(pack.id);
  const coinsPerDollar = StoreLogic.storeScreenData()?.dollarCoinValue ?? 0;
  if (!product || !pack.strikedPrice || coinsPerDollar <= 0) return;
  const worth = getComponentValueForPack(pack) / coinsPerDollar;
  if (worth - pack.cost < 1) return;
  const { rawPrice, currencySymbol } = product;
  const price = Math.ceil(worth * (rawPrice / pack.cost));
  return {
    formattedStrikedPrice: formatPrice(price, currencySymbol),
    discount: pack.discountTag ? Math.round(100 - (rawPrice / price) * 100) : 0,
  };
}

/** Written as in the player's language, in the currency of the phone's store. */
function formatPrice(price: number, symbol: string): string {
  const parts = new Intl.NumberFormat(undefined, { style: 'currency', currency: 'USD' }).formatToParts(price);
  return parts.map(({ type, value }) => (type === 'currency' ? symbol : value)).join('');
}
