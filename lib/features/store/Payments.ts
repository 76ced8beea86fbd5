import { signal } from '@preact/signals';
import { after } from '../../../platform/clock.ts';
import * as navigation from '../../../platform/navigation/index.ts';
import * as purchases from '../../../platform/purchases.ts';
import * as Log from '../../core/Log.ts';
import * as Analytics from '../../core/tracking/Analytics.ts';
import * as GameController from '../../game/GameController/index.ts';
import * as TrackUtil from '../../game/TrackUtil/index.ts';
import * as CustomToasterController from '../../widgets/CustomToasterController.ts';
import { openPopups } from '../../widgets/popups/BasePopup.ts';
import * as catalogue from './catalogue.ts';
import { completePurchase } from './delivery.ts';
import * as StoreLogic from './StoreLogic.ts';

export { adjustPurchaseVerificationCallback } from './verification.ts';

/*
 * Sells through the phone's own store. It reports how each purchase has ended, sometimes only in a later run;
 * `delivery.ts` then grants what was paid for.
 */

/** The first part of every product's id. */
export const packageName = 'game.wordsearch';
/** The products of the plain store, by the last part of their id, with their prices in US dollars. */
export const consumables: Readonly<Record<string, number>> = {
  coins_250: 0.99,
  coins_750: 1.99,
  coins_1600: 4.99,
  coins_3600: 9.99,
  coins_8000: 19.99,
  noads_6: 5.99,
  noads_10: 9.99,
};

/** What the phone's store knows about our products; empty until it has answered. */
const products = signal<readonly purchases.Product[]>([]);
/** Only one purchase runs at a time. */
let currentPurchaseIdInProgress = '';

/** Nothing is granted before the catalogue can say what is in it. */
export async function init(): Promise<void> {
  purchases.onUpdate(async (updates) => {
    await catalogue.initStoreScreenUIInfo();
    updates.forEach(takeUpdate);
  });
  await catalogue.initStoreScreenUIInfo();
  initStoreInfo();
}

/** Called wherever something is sold: at the start of the game, the phone may have been offline. */
export async function fetchMissingPrices(): Promise<void> {
  if (products.peek().length === 0) await initStoreInfo();
}

async function initStoreInfo(): Promise<void> {
  try {
    const isAvailable = await purchases.isAvailable();
    Log.d(`in app purchase availability: ${isAvailable}`);
    if (!isAvailable) return;
    products.value = await purchases.products(getProductIds());
    if (products.peek().length === 0) Log.e('empty product query resp.');
  } catch (error) {
    Log.e(`error in product query resp: ${Log.reasonOf(error)}`);
  }
}

/** Includes the packs for players who have paid before: after a first purchase, the store shows those at once. */
function getProductIds(): string[] {
  const ids = StoreLogic.hasBundles() ? catalogue.getAllPacks().map(({ id }) => id) : Object.keys(consumables);
  return [...new Set(ids)].map((id) => `${packageName}.${id}`);
}

/** What the phone's store knows about a product, found by the last part of its id. */
export function getPurchaseDetails(pid: string): purchases.Product | undefined {
  return products.value.find(({ id }) => id === `${packageName}.${pid}`);
}

/** The price as it is written in the player's country. */
export function getPackPrice(pid: string): string | undefined {
  const product = getPurchaseDetails(pid);
  if (!product) Log.e('No purchase id exists');
  return product?.price;
}

/** Opens the store's sheet. Does nothing while another purchase is under way. */
export async function makePurchase({ id }: purchases.Product, pack?: catalogue.Pack): Promise<void> {
  if (currentPurchaseIdInProgress) return;
  currentPurchaseIdInProgress = id;
  StoreLogic.record.lastPurchasePackData = pack ? catalogue.pack.write(pack) : {};
  GameController.saveData();
  navigation.preload('PurchaseGratification').catch(() => {});
  try {
    await purchases.buy(id);
  } catch (error) {
    currentPurchaseIdInProgress = '';
    Analytics.logException(error);
  }
}

export async function makePurchaseWrapper(pack: catalogue.Pack): Promise<void> {
  const product = await findForSale(pack.id);
  if (product) await makePurchase(product, pack);
}

/**
 * The same as `getPurchaseDetails`, for a player who wants to buy it: they hear why they can't. Whoever has gone elsewhere
 * by the time the price comes is asked nothing.
 */
export async function findForSale(pid: string): Promise<purchases.Product | undefined> {
  const page = navigation.current();
  const popup = openPopups.peek().at(-1);
  await fetchMissingPrices();
  if (navigation.current() !== page || openPopups.peek().at(-1) !== popup) return undefined;
  const product = getPurchaseDetails(pid);
  if (!product) {
    CustomToasterController.showToaster("The shop can't be reached. Check your internet connection and try again!");
  }
  return product;
}

async function takeUpdate(purchase: purchases.Purchase): Promise<void> {
  if (purchase.status === 'error' || purchase.status === 'canceled') await attempt(endInVain, purchase);
  else if (isPaid(purchase) && purchase.isToBeCompleted) await attempt(completePurchase, purchase);
  currentPurchaseIdInProgress = '';
}

async function endInVain(purchase: purchases.Purchase): Promise<void> {
  const { status, error = { code: '', message: '' }, productId, isToBeCompleted } = purchase;
  const [outcome, product] = status === 'error' ? ['fail', productId] : ['cancel', currentPurchaseIdInProgress];
  TrackUtil.sendTracking('store', 'cash', 'purchase', outcome, error.code, error.message, product);
  if (isToBeCompleted) await purchases.complete(purchase);
}

const isPaid = ({ status }: purchases.Purchase) => status === 'purchased' || status === 'restored';

async function attempt(step: (purchase: purchases.Purchase) => Promise<void>, purchase: purchases.Purchase) {
  try {
    await step(purchase);
  } catch (error) {
    Analytics.logException(error);
  }
}

/** Grants purchases that were paid while the game wasn't running, or that it didn't finish. */
export function checkAndConsumePendingPurchases(): void {
  after(5000, async () => {
    await catalogue.initStoreScreenUIInfo();
    const owned = await purchases.owned();
    for (const purchase of owned.filter(isPaid)) attempt(completePurchase, purchase);
  });
}
