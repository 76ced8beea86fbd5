import { signal } from '@preact/signals';
import { Controller } from './requests/Controller.ts';
import type { JsonResponse } from './requests/JsonResponse.ts';
import * as Settings from './Settings.ts';
import * as Track from './tracking/Track/index.ts';
import * as Util from './Util/index.ts';

/** How long to wait before the servers are asked again, in seconds. */
const RETRY_AFTER = 30;

/** For developers: the device's clock stands in for the servers'. */
export const useClientTimeForTesting = signal(false);

/** How far the servers' clock is ahead of the device's, in seconds. */
let lead: number | undefined;
let lastServerTimeFetchAttempt = 0;

/** Asks the servers for their time, unless it is known. */
export function fetchServerTime(): void {
  if (lead !== undefined) return;
  lastServerTimeFetchAttempt = Util.getCurrentTimestamp();
  const loginRest = new Controller(`${Settings.get().restUrl}/login/rest`, respHandler);
  loginRest.sendInsecureRequest('user', 'ping', {});
}

function respHandler({ success, timestamp }: JsonResponse): void {
  if (!success || timestamp <= 0) return;
  lead = timestamp - Util.getCurrentTimestamp();
  Track.trackCounter('debug', 'server_time', String(timestamp));
}

/** Forgets what the servers have said and asks again: the device's clock may have been set meanwhile. */
export function refresh(): void {
  lead = undefined;
  fetchServerTime();
}

/** Whether `getServerTime` knows more than the device. */
export function isServerTimeAvailable(): boolean {
  return useClientTimeForTesting.peek() || lead !== undefined;
}

/** The servers' clock, in seconds since 1970; the device's until they have told it. */
export function getServerTime(): number {
  return Util.getCurrentTimestamp() + (useClientTimeForTesting.peek() ? 0 : (lead ?? 0));
}

/** Asks again when a request was lost. */
export function timer(now: number): void {
  if (!isServerTimeAvailable() && Math.abs(now - lastServerTimeFetchAttempt) >= RETRY_AFTER) fetchServerTime();
}
