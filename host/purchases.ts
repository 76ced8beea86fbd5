import { after, epoch } from '../platform/clock.ts';
import type { Product, Purchase } from '../platform/contract.ts';
import type { Host } from './index.ts';
import { remembered } from './memory.ts';
import { findOffer } from './offers.ts';

/** How long it takes to pay in cash at a shop. */
const PENDING = 15_000;

interface Order extends Purchase {
  /** When that is done, in milliseconds since 1970. */
  paidAt?: number;
}

/** The phone's store. What was paid for stays owned until the game has used it up, also over restarts. */
export function store(host: Host): void {
  let isOpen = false;

  const orders = remembered<Order[]>('orders', []);
  const without = (id: unknown) => orders.get().filter(({ purchaseId }) => purchaseId !== id);
  const tell = (purchase: Purchase) => host.send([purchase], 'purchases');

  const find = (productId: string) => findOffer(productId.slice(productId.lastIndexOf('.') + 1));

  async function describe(id: string): Promise<Product | undefined> {
    const offer = await find(id);
    return offer && { id, rawPrice: offer.price, price: `$${offer.price}`, currencySymbol: '$' };
  }

  async function sell(productId: string): Promise<void> {
    const offer = await find(productId);
    if (!offer) throw new Error(`The store doesn't sell "${productId}"`);
    host.ask('purchase', { name: offer.name, price: `$${offer.price}` }, (outcome) => {
      const number = Math.random().toString().slice(2, 14);
      const order = { purchaseId: `GPA.${number}`, productId, token: `token-${number}`, developerPayload: '' };
      const inVain = { ...order, isToBeCompleted: false };
      if (outcome === 'bought') deliver(order);
      if (outcome === 'pending') {
        waitForCash({ ...inVain, status: 'pending', paidAt: epoch() + PENDING });
        host.face?.toast(`${offer.name} will arrive as soon as you have paid at the shop.`);
      }
      if (outcome === 'canceled') tell({ ...inVain, status: 'canceled' });
      if (outcome === 'failed') {
        tell({ ...inVain, status: 'error', error: { code: 'purchase_error', message: 'The card was declined' } });
        host.face?.toast('Your card was declined.');
      }
    });
  }

  function deliver(order: Omit<Purchase, 'status' | 'isToBeCompleted'>): void {
    const purchase: Purchase = { ...order, status: 'purchased', isToBeCompleted: true };
    orders.set([...without(order.purchaseId), purchase]);
    tell(purchase);
  }

  function waitForCash(order: Order): void {
    const { paidAt = 0, ...purchase } = order;
    orders.set([...without(order.purchaseId), order]);
    tell(purchase);
    // Also when the phone's clock was set back meanwhile.
    after(Math.max(0, Math.min(PENDING, paidAt - epoch())), () => deliver(purchase));
  }

  /** The player may have been on the way to the shop when the game was ended. */
  function open(): boolean {
    if (!isOpen)
      orders
        .get()
        .filter(({ status }) => status === 'pending')
        .forEach(waitForCash);
    isOpen = true;
    return true;
  }

  host.answer('purchases', {
    isAvailable: open,
    products: async ({ ids }) => (await Promise.all(ids.map(describe))).filter((product) => product !== undefined),
    buy: ({ productId }) => sell(productId),
    owned: orders.get,
    consume: ({ purchaseId }) => orders.set(without(purchaseId)),
    complete: () => undefined,
  });
}
