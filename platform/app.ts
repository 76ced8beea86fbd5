import * as channels from './channels.ts';
import type { Given, Method } from './contractTypes.ts';
import { reasonOf } from './reasonOf.ts';

/* The app around the game, for packages that live in the game and can do without an answer. */

/** What fails is put on record and reads as no answer. */
export async function callApp<M extends Method>(method: M, ...args: Given<M>): Promise<unknown> {
  try {
    return await channels.invoke(method, ...args);
  } catch (error) {
    console.log(`${method} ${Object(args[0]).a ?? ''}: ${reasonOf(error)}`);
  }
}

/** Lets the app track a row: seven words, from the general to the special, and a number. */
export function sendTracking(k: string, p: string, c: string, o: string, f: string, g: string, s = '', co = '1'): void {
  callApp('sendTrackingFlutter', { k, p, c, o, f, g, s, co, app: '' });
}
