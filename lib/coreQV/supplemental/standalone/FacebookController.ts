import { signal } from '@preact/signals';

export const loginStatus = signal(false);

export function init(): void {}

/** Asks the app around the game to log the player in; the callback hears of success. */
export function login(_onLogin: () => void): void {}

/** What was last known; every half minute it is asked anew. */
export function isLoggedIn(): boolean {
  return loginStatus.peek();
}

export function handleNativeCall(_message: Record<string, unknown>): void {}
