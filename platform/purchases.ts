import { HostError, invoke, onMessage } from './channels.ts';
import type { Stop } from './clock.ts';
import type * as Contract from './contract.ts';
import type { ArgsOf, FieldsOf } from './contractTypes.ts';
import { reasonOf } from './reasonOf.ts';
import { bool, type Kind, layout, may, must, type Of, optional, parseJson, real, text } from './record.ts';

/* The phone's own store, which the app around the game reaches. `contract.ts` tells what each of its words means. */

const product = layout({
  id: must('id', text),
  price: must('price', text),
  rawPrice: may('rawPrice', real),
  currencySymbol: may('currencySymbol', text),
} satisfies FieldsOf<Contract.Product>);
export type Product = Of<typeof product>;

const purchase = layout({
  purchaseId: may('purchaseId', text),
  productId: must('productId', text),
  status: must('status', text),
  error: may('error', optional(layout({ code: may('code', text), message: may('message', text) }))),
  isToBeCompleted: may('isToBeCompleted', bool),
  token: may('token', text),
  developerPayload: may('developerPayload', text),
} satisfies FieldsOf<Contract.Purchase>);
export type Purchase = Of<typeof purchase>;

export async function isAvailable(): Promise<boolean> {
  return (await ask({ a: 'isAvailable' })) === true;
}

export async function products(ids: string[]): Promise<Product[]> {
  return readAll(product, await ask({ a: 'products', ids }));
}

export async function buy(productId: string): Promise<void> {
  await ask({ a: 'buy', productId });
}

export async function consume({ purchaseId }: Purchase): Promise<void> {
  await ask({ a: 'consume', purchaseId });
}

export async function complete({ purchaseId }: Purchase): Promise<void> {
  await ask({ a: 'complete', purchaseId });
}

/** An app that doesn't know the question tells of such purchases by itself, or sells nothing. */
export async function owned(): Promise<Purchase[]> {
  try {
    return readAll(purchase, await ask({ a: 'owned' }));
  } catch (error) {
    if (error instanceof HostError) throw error;
    return [];
  }
}

export function onUpdate(listener: (purchases: Purchase[]) => void): Stop {
  return onMessage((json) => listener(readAll(purchase, parseJson(json))), 'purchases');
}

function ask(args: ArgsOf<'purchases'>): Promise<unknown> {
  return invoke('purchases', args);
}

/** One that can't be read takes none of the others with it. */
function readAll<T>(kind: Kind<T>, list: unknown): T[] {
  return (Array.isArray(list) ? list : []).flatMap((one) => {
    try {
      return [kind.read(one)];
    } catch (error) {
      console.log(`The store has said what can't be read: ${reasonOf(error)}`);
      return [];
    }
  });
}
