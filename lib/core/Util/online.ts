import { isReachable } from '../../../platform/ask.ts';
import * as Config from '../Config.ts';
import * as Log from '../Log.ts';
import * as Settings from '../Settings.ts';
import * as Analytics from '../tracking/Analytics.ts';
import { makeNativeCallQVUtil } from './native.ts';
import { getCurrentTimestamp } from './time.ts';

/** What the app around the game has last said. */
let onlineStatus = false;
/** What the game's own last test found. Before the first it counts as online, or a new player's download would wait. */
let isOnlineFlutterCheck = true;

/** Whether there is a network, as far as was last known. */
export function isOnline(): boolean {
  return Config.isFlutterGame.peek() ? isOnlineFlutterCheck : onlineStatus;
}

export async function fetchOnlineStatus(): Promise<void> {
  onlineStatus = (await makeNativeCallQVUtil('isOnline')) === 'true';
}

export async function checkOnlineFlutter(): Promise<boolean> {
  isOnlineFlutterCheck = await isReachable(`${Settings.get().contentUrl}/qv_core_web/ping`);
  if (Config.isFlutterGame.peek()) Analytics.updateOnlineStatusForFirebase();
  return isOnlineFlutterCheck;
}

/** The last answer at once, and a new test for the next time. */
export function isOnlineFlutter(): boolean {
  checkOnlineFlutter();
  return isOnlineFlutterCheck;
}

/** Whether the device itself sees a network, just now. */
export function isNetwrokConnectivityAvailable(): boolean {
  return navigator.onLine;
}

/** Whether something may sync that last did so at the given second. */
export function passesBasicSyncChecks(lastTime: number, minGapSeconds: number): boolean {
  if (!Config.refId || !isOnline()) {
    Log.d('Not syncing yet. RefId missing or no network.');
    return false;
  }
  return Math.abs(getCurrentTimestamp() - lastTime) >= minGapSeconds;
}
