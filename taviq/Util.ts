import * as channels from '../platform/channels.ts';
import { epoch } from '../platform/clock.ts';
import type { Section } from '../platform/record.ts';

/** In seconds. */
export const DAY = 86_400;

/** For whoever looks for a fault. What a message or a file holds doesn't belong here. */
export function log(text: string): void {
  console.log(`mediation log: ${text}`);
}

/** Tells the app's adverts, or asks them. What fails reads as no answer. */
export function makeNativeCall(action: string, more: Section = {}): Promise<unknown> {
  return call('mediation', { a: action, ...more });
}

/** Lets the app track a row for the game. */
export function sendTracking(k: string, p: string, c: string, o: string, f: string, g: string, s = '', co = '1'): void {
  call('sendTrackingFlutter', { k, p, c, o, f, g, s, co, app: '' });
}

async function call(method: string, args: Section): Promise<unknown> {
  try {
    return await channels.invoke(method, args);
  } catch (error) {
    log(`${method} ${args.a ?? ''}: ${error}`);
  }
}

/** When today began where the player is, in seconds since 1970. */
export function getTodaysMidnightTimeStamp(): number {
  return Math.floor(new Date(epoch()).setHours(0, 0, 0, 0) / 1000);
}

/** Other programs read these texts: a whole number has its ".0". */
export function decimal(value: number): string {
  return /^-?\d+$/.test(`${value}`) ? `${value}.0` : `${value}`;
}

/** The newest come first, and only so many stay. */
export function putFirst<T>(one: T, others: T[], most: number): T[] {
  return [one, ...others].slice(0, most);
}
