import { invoke, onMessage } from './channels.ts';
import type { Stop } from './clock.ts';

/* The phone's own store, which the app around the game reaches. */

export interface Product {
  id: string;
  /** The price as the store writes it in the player's country. */
  price: string;
  rawPrice: number;
  currencySymbol: string;
}

export interface Purchase {
  /** The store's number of the order. */
  purchaseId: string;
  productId: string;
  status: 'pending' | 'purchased' | 'restored' | 'error' | 'canceled';
  error?: { code: string; message: string };
  /** Whether the store still waits to hear that the player has got what was bought. */
  isToBeCompleted: boolean;
  /** Proves the purchase to whoever checks it. */
  token: string;
  developerPayload: string;
}

export async function isAvailable(): Promise<boolean> {
  return (await ask('isAvailable')) === true;
}

/** What the store knows of these; a product that it doesn't sell is left out. */
export function products(ids: string[]): Promise<Product[]> {
  return ask('products', { ids }) as Promise<Product[]>;
}

/** Opens the store's sheet. What comes of it is told to `onUpdate`, maybe only in a later run. */
export async function buy(productId: string): Promise<void> {
  await ask('buy', { productId });
}

/** Uses a purchase up, so that its product can be bought again. */
export async function consume({ purchaseId }: Purchase): Promise<void> {
  await ask('consume', { purchaseId });
}

export async function complete({ purchaseId }: Purchase): Promise<void> {
  await ask('complete', { purchaseId });
}

/** What was paid for and isn't used up yet. */
export function owned(): Promise<Purchase[]> {
  return ask('owned') as Promise<Purchase[]>;
}

export function onUpdate(listener: (purchases: Purchase[]) => void): Stop {
  return onMessage((json) => listener(JSON.parse(json)), 'purchases');
}

function ask(action: string, args = {}): Promise<unknown> {
  return invoke('purchases', { a: action, ...args });
}
