import { callApp } from '../platform/app.ts';
import { epoch } from '../platform/clock.ts';
import type { ArgsOf } from '../platform/contractTypes.ts';

export { sendTracking } from '../platform/app.ts';

/** In seconds. */
export const DAY = 86_400;

/** For whoever looks for a fault. What a message or a file holds doesn't belong here. */
export function log(text: string): void {
  console.log(`mediation log: ${text}`);
}

/** Tells the app's adverts, or asks them. What fails reads as no answer. */
export function makeNativeCall(args: ArgsOf<'mediation'>): Promise<unknown> {
  return callApp('mediation', args);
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
