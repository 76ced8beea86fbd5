import { epoch } from '../../../platform/clock.ts';
import { remembered } from '../../memory.ts';

/*
 * A request for hints is called by its end, which every phone compares with its own clock. Where that is wrong, the app tells
 * each side the end by the other's clock. It adds whole hours: so the name stays the same, however long a message takes.
 */

const HOUR = 3600;

/** By so many hours, the phone's clock is ahead of the servers'. */
const ahead = remembered('hoursAhead', 0);

/** The servers have just said what time it is, in unix seconds. */
export function compareClocks(second: number): void {
  const hours = (epoch() / 1000 - second) / HOUR;
  // One that is half an hour off would otherwise have two names for each request.
  if (Math.abs(hours - ahead.get()) > 0.75) ahead.set(Math.round(hours));
}

export const toPhoneTime = (second: number): number => second + ahead.get() * HOUR;
export const toServerTime = (second: number): number => second - ahead.get() * HOUR;

/** The same message by the other clock, if it is about a request. */
export function translate(message: string, clock: (second: number) => number): string {
  return message.replace(/^(sys:gift:\w+:(?:[^/]*\/){3})(\d+)/, (_, start, end) => `${start}${clock(Number(end))}`);
}
