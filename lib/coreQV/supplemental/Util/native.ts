import * as Channels from '../Channels.ts';

export { makeNativeCall } from '../Channels.ts';

/** When the player last came back to the game, in seconds since 1970. */
export let appResumeTime = 0;

/** Asks the app around the game for one of its facts or services. */
export async function makeNativeCallQVUtil(action: string): Promise<unknown> {
  return Channels.makeNativeCall('qvutil', { a: action });
}

/** Tracks an event wherever it can be kept: here, or with the native game whose module this is. */
export function sendTracking(_k: string, _p = '', _c = '', _o = '', _f = '', _g = '', _s = '', _co = '1'): void {}

/** A cross-promotion video was asked for and there is none. */
export function showNativeToast(): void {
  Channels.makeNativeCall('showNativeToast', { msg: 'No videos available' });
}

/** What the app around the game says about its own life. */
export function handleNativeCall(_message: Record<string, unknown>): void {
  appResumeTime = 0;
}
