import { signal } from '@preact/signals';

type Callback<Args extends unknown[] = []> = ((...args: Args) => void) | undefined;

/*
 * Where the core services reach back into the game that uses them. The game sets these when it starts; what it leaves
 * out isn't called.
 */

/** New runtime values are there. */
export const updateUserRuntimeAlloc = signal<Callback>();
/** The player's experiments have been loaded or have changed. */
export const updateUserExpAlloc = signal<Callback>();
/** Something has arrived that the network package needs to start. */
export const vexoInitCallback = signal<Callback>();
/** The server has answered a request about the player's data. */
export const myDataResponseCallback = signal<Callback<[unknown, unknown, unknown]>>();

/** A message for the game itself. */
export const flutterGameChannelCallback = signal<Callback<[Record<string, unknown>]>>();
export const gameOnStartCb = signal<Callback>();
export const gameOnResumeCb = signal<Callback>();
export const gameOnPauseCb = signal<Callback>();
/** The player has left; on a phone nothing may follow. */
export const gameOnStopCb = signal<Callback>();
/** The help centre that the game has opened wants to go. */
export const closeHelpCenterCallback = signal<Callback>();
/** A text is to be shown for a moment. */
export const customToasterShowFun = signal<Callback<[message: string]>>();

export function checkAndCallUpdateUserRuntime(): void {
  updateUserRuntimeAlloc.peek()?.();
}

export function checkAndCallUpdateUserExp(): void {
  updateUserExpAlloc.peek()?.();
}

export function checkAndCallVexoInit(): void {
  vexoInitCallback.peek()?.();
}

export function checkAndCallMyDataCallback(...answer: [unknown, unknown, unknown]): void {
  myDataResponseCallback.peek()?.(...answer);
}
