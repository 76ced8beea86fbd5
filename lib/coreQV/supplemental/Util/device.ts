import { signal } from '@preact/signals';

/** These three also arrive unasked, from whoever hears of them first. */
export const deviceId = signal('');
export const advertiserId = signal('');
export const adjustId = signal('');

export async function getCountry(): Promise<string> {
  return '';
}

export async function getOsVersion(): Promise<string> {
  return '';
}

export async function getDeviceModel(): Promise<string> {
  return '';
}

export async function getDisplayRefreshRate(): Promise<string> {
  return '';
}

/** The app's version code. */
export async function getBuildVersion(): Promise<string> {
  return '0';
}

export async function getDeviceId(): Promise<string> {
  return deviceId.peek();
}

export async function getAdjustId(): Promise<string> {
  return adjustId.peek();
}

export async function getAdvertiserId(): Promise<string> {
  return advertiserId.peek();
}

/** In pixels of the device. */
export async function getDeviceWidth(): Promise<number | undefined> {
  return undefined;
}

export async function getDeviceHeight(): Promise<number | undefined> {
  return undefined;
}

export async function getTotalMemory(): Promise<number | undefined> {
  return undefined;
}

export async function isEligibleForAttFramework(): Promise<boolean> {
  return false;
}

export function isIOS(): boolean {
  return false;
}

export function isAndroid(): boolean {
  return true;
}

/** "0" is Android, "1" is iOS. */
export function getPlatformID(): string {
  return '0';
}

export function isTablet(): boolean {
  return false;
}
