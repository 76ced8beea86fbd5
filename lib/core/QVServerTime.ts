import { signal } from '@preact/signals';
import * as clock from '../../platform/clock.ts';
import { Controller } from './requests/Controller.ts';
import type { JsonResponse } from './requests/JsonResponse.ts';
import * as Settings from './Settings.ts';
import * as Track from './tracking/Track/index.ts';
import * as Util from './Util/index.ts';

/** How long to wait before the servers are asked again, in seconds. */
const RETRY_AFTER = 30;
/** Clocks differ by less than this without anybody's doing, in seconds. */
const MOST_DRIFT = 10;

/** For developers: the device's clock stands in for the servers'. */
export const useClientTimeForTesting = signal(false);

/** How far the servers' clock is ahead of the device's, in seconds. */
let lead: number | undefined;
/** What the device's clock showed when the game's time began: another moment once somebody has set it. */
let beginning = 0;
let lastServerTimeFetchAttempt = 0;

/** Asks the servers for their time, unless it is known. */
export function fetchServerTime(): void {
  if (isLeadKnown()) return;
  lastServerTimeFetchAttempt = Util.getCurrentTimestamp();
  const loginRest = new Controller(`${Settings.get().restUrl}/login/rest`, respHandler);
  loginRest.sendInsecureRequest('user', 'ping', {});
}

function respHandler({ success, timestamp }: JsonResponse): void {
  if (!success || timestamp <= 0) return;
  lead = timestamp - Util.getCurrentTimestamp();
  beginning = getBeginning();
  Track.trackCounter('debug', 'server_time', String(timestamp));
}

const getBeginning = () => (Util.getCurrentTimestampMs() - clock.now()) / 1000;

/** How far the device's clock has been set since the servers' answer, in seconds. A sleep of the phone looks the same. */
const getShift = () => getBeginning() - beginning;

/** After a change of the clock the servers have to be asked again: otherwise events would end with it. */
function isLeadKnown(): boolean {
  return lead !== undefined && Math.abs(getShift()) < MOST_DRIFT;
}

/** Whether `getServerTime` knows more than the device. */
export function isServerTimeAvailable(): boolean {
  return useClientTimeForTesting.peek() || isLeadKnown();
}

/** The servers' clock, in seconds since 1970; the device's until they have told it. */
export function getServerTime(): number {
  const now = Util.getCurrentTimestamp();
  if (useClientTimeForTesting.peek() || lead === undefined) return now;
  // No sleep sets a clock back.
  return now + lead - Math.min(0, Math.round(getShift()));
}

/** Asks again when a request was lost. */
export function timer(now: number): void {
  if (!isServerTimeAvailable() && Math.abs(now - lastServerTimeFetchAttempt) >= RETRY_AFTER) fetchServerTime();
}
