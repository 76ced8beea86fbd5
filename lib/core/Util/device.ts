import { signal } from '@preact/signals';
import type { Action } from '../../../platform/contractTypes.ts';
import * as Config from '../Config.ts';
import * as Settings from '../Settings.ts';
import { makeNativeCallQVUtil } from './native.ts';
import { safeInt } from './values.ts';

/*
 * What the app around the game knows about the device. It is asked once for each fact, and again as long as it leaves
 * the answer open.
 */

const open = [undefined, null, '', 0, '0', 'false'] as unknown[];
const answers = new Map<string, unknown>();

async function ask(action: Action<'qvutil'>): Promise<unknown> {
  if (answers.has(action)) return answers.get(action);
  const answer = await makeNativeCallQVUtil(action);
  if (!open.includes(answer)) answers.set(action, answer);
  return answer;
}

async function askText(action: Action<'qvutil'>): Promise<string> {
  return String((await ask(action)) ?? '');
}

async function askInt(action: Action<'qvutil'>): Promise<number> {
  return safeInt(await ask(action));
}

export const getCountry = () => askText('getCountry');
export const getOsVersion = () => askText('getOsVersion');
export const getDeviceModel = () => askText('getDeviceModel');
export const getDisplayRefreshRate = () => askText('getDeviceRefreshRate');
/** In pixels of the device, 0 as long as it is unknown. */
export const getDeviceWidth = () => askInt('getDeviceWidth');
export const getDeviceHeight = () => askInt('getDeviceHeight');
export const getTotalMemory = () => askInt('getTotalMemory');
/** Whether players have to allow that they are tracked across apps. */
export const isEligibleForAttFramework = async () => (await askText('isEligibleForAttFramework')) === 'true';

/** The app's version code as it was last told, for callers that can't wait. */
export let buildVersionCode = '';

/** The same, "0" as long as it is unknown. */
export async function getBuildVersion(): Promise<string> {
  buildVersionCode = (await askText('versionCode')) || '0';
  return buildVersionCode;
}

/** These three may also arrive unasked. */
export const deviceId = signal('');
export const advertiserId = signal('');
export const adjustId = signal('');

export async function getDeviceId(): Promise<string> {
  return deviceId.peek() || askText('getDeviceId');
}

export async function getAdjustId(): Promise<string> {
  return adjustId.peek() || askText('getAdjustId');
}

/** The whole game doesn't ask: the app tells this one after the player has had the chance to refuse it. */
export async function getAdvertiserId(): Promise<string> {
  return advertiserId.peek() || (Config.isFlutterGame.peek() ? '' : askText('getAdvertiserId'));
}

export function isIOS(): boolean {
  return Settings.get().platform === 'ios';
}

export function isAndroid(): boolean {
  return Settings.get().platform === 'android';
}

/** As the servers number them. */
export function getPlatformID(): string {
  return isIOS() ? '1' : '0';
}

export { isTablet } from '../../../platform/frame.ts';
