import { after } from '../platform/clock.ts';
import * as preferences from '../platform/preferences.ts';
import type { Product, Purchase } from '../platform/purchases.ts';
import type { Host } from './index.ts';

/** In US dollars, by the last part of the product's name. */
const PRICES: Record<string, number> = {
  coins_250: 0.99,
  coins_750: 1.99,
  coins_1600: 4.99,
  coins_3600: 9.99,
  coins_8000: 19.99,
  noads_6: 5.99,
  noads_10: 9.99,
};

/** How long somebody takes who pays in cash at a shop. */
const PENDING = 15_000;
const ORDERS = 'host.orders';

/** The phone's store. What was paid for stays owned until the game has used it up, also over restarts. */
export function store(host: Host): void {
  const orders = (): Purchase[] => JSON.parse(preferences.get(ORDERS) ?? '[]');
  const keep = (next: Purchase[]) => preferences.set(ORDERS, JSON.stringify(next));
  const tell = (purchase: Purchase) => host.send([purchase], 'purchases');

  function sell(productId: string): void {
    const product = productOf(productId);
    if (!product) throw new Error(`The store doesn't sell "${productId}"`);
    host.ask('purchase', { product: productId, price: product.price }, (outcome) => {
      const number = Math.random().toString().slice(2, 14);
      const purchase: Purchase = {
        purchaseId: `GPA.${number}`,
        productId,
        status: 'purchased',
        isToBeCompleted: true,
        token: `token-${number}`,
        developerPayload: '',
      };
      if (outcome === 'canceled') return tell({ ...purchase, status: 'canceled', isToBeCompleted: false });
      if (outcome === 'failed') {
        const error = { code: 'purchase_error', message: 'The card was declined' };
        return tell({ ...purchase, status: 'error', error, isToBeCompleted: false });
      }
      if (outcome === 'bought') {
        keep([...orders(), purchase]);
        return tell(purchase);
      }
      tell({ ...purchase, status: 'pending', isToBeCompleted: false });
      after(PENDING, () => {
        keep([...orders(), purchase]);
        tell(purchase);
      });
    });
  }

  const actions: Record<string, (args: Record<string, unknown>) => unknown> = {
    isAvailable: () => true,
    products: ({ ids }) => (ids as string[]).flatMap((id) => productOf(id) ?? []),
    buy: ({ productId }) => sell(`${productId}`),
    owned: orders,
    consume: ({ purchaseId }) => keep(orders().filter((purchase) => purchase.purchaseId !== purchaseId)),
    complete: () => undefined,
  };
  host.answer('purchases', (args) => actions[`${args.a}`]?.(args));
}

function productOf(id: string): Product | undefined {
  const rawPrice = PRICES[id.slice(id.lastIndexOf('.') + 1)];
  return rawPrice === undefined ? undefined : { id, rawPrice, price: `$${rawPrice}`, currencySymbol: '$' };
}
