import * as clock from '../../../platform/clock.ts';
import type { ArgsOf } from '../../../platform/contractTypes.ts';
import * as User from '../identity/User/index.ts';
import * as Log from '../Log.ts';
import * as Util from '../Util/index.ts';
import * as Track from './Track/index.ts';

/*
 * The crash reporter and the attribution service are the app's own: the game tells it what they should know. What it
 * puts on record is also tracked, shortened, so that it shows beside what the player did.
 */

/** Until the reporter is there, nothing goes on record. */
let isReporting = false;

async function report(args: ArgsOf<'crashlytics'>): Promise<void> {
  if (isReporting) await Util.makeNativeCall('crashlytics', args);
}

/** From now on every error that nobody catches is put on record. */
export function initFirebaseCrashlytics(): void {
  isReporting = true;
  // Without a page there are no such events: the tests fail by themselves.
  globalThis.addEventListener?.('error', ({ error, message }) => firebaseCrashlyticsRecordError(error ?? message));
  globalThis.addEventListener?.('unhandledrejection', ({ reason }) => firebaseCrashlyticsRecordError(reason));
}

/** Puts an error on record. */
export async function firebaseCrashlyticsRecordError(error: unknown, reason = ''): Promise<void> {
  if (!isReporting) return;
  const text = Log.reasonOf(error);
  const stack = error instanceof Error ? (error.stack ?? '').replace(String(error), '') : '';
  await report({ a: 'recordError', error: text, stack, reason });
  Log.e(`recorded: ${reason} ${text}`);
  if (text) Track.trackCounter('log', reason, text.slice(0, 200));
}

/** For errors that the game has caught and lives on with. */
export function logException(error: unknown): void {
  firebaseCrashlyticsRecordError(error, 'a non-fatal error');
}

/** For developers: the app goes down, and the report of it should arrive. */
export function testCrash(): void {
  report({ a: 'crash' });
}

function setCustomKey(key: string, value: unknown): void {
  report({ a: 'setCustomKey', key, value: String(value) });
}

export function setUserId(): void {
  report({ a: 'setUserIdentifier', id: User.getSyncId() });
  setCustomKey('tracking_id', User.getTrackingId());
}

export async function setDeviceInfo(): Promise<void> {
  setCustomKey('cpu_arch', '');
  setCustomKey('device_width', (await Util.getDeviceWidth()) || null);
  setCustomKey('device_height', (await Util.getDeviceHeight()) || null);
  setCustomKey('device_model', await Util.getDeviceModel());
  setCustomKey('country', await Util.getCountry());
  updateOnlineStatusForFirebase();
}

export function updateOnlineStatusForFirebase(): void {
  setCustomKey('online', Util.isOnline());
}

/** The attribution service finds out who the player is some time after the first start. */
export async function populateAdjustId(): Promise<void> {
  const id = await Util.getAdjustId();
  if (!id) {
    clock.after(3000, populateAdjustId);
    return;
  }
  Util.adjustId.value = id;
  if (!User.isUserDataValid() || User.getAdjustId()) return;
  User.learn({ adjustId: id });
  Util.checkAndCallVexoInit();
}

/** Tells the attribution service of a verified purchase, with its revenue in US dollars where there is one. */
export function triggerPurchaseVerificationEvent(eventToken: string, withRevenue: boolean, revenue = 0): void {
  Util.makeNativeCall('adjust', { a: 'trackEvent', eventToken, ...(withRevenue && { revenue, currency: 'USD' }) });
}

let sessionStartAt = 0;

export function trackAppResume(): void {
  sessionStartAt = Util.getCurrentTimestamp();
  Track.trackCounter('session', 'start', `${sessionStartAt}`);
}

export function trackAppPause(): void {
  const sessionEndAt = Util.getCurrentTimestamp();
  Track.trackCounter('session', 'end', `${sessionEndAt}`);
  Track.trackCounter('session', 'length', `${sessionEndAt - sessionStartAt}`);
}
