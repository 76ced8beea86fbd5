import { signal } from '@preact/signals';
import * as Util from './Util/index.ts';

/** For developers: the device's clock stands in for the servers'. */
export const useClientTimeForTesting = signal(false);

export function fetchServerTime(): void {}

/** Whether `getServerTime` knows more than the device. */
export function isServerTimeAvailable(): boolean {
  return useClientTimeForTesting.peek();
}

/** The servers' clock, in seconds since 1970; the device's until they have told it. */
export function getServerTime(): number {
  return Util.getCurrentTimestamp();
}

/** Forgets what the servers have said and asks again. */
export function refresh(): void {}
