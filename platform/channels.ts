import type { Stop } from './clock.ts';

/** The wire to the native app around the game. */
export interface Transport {
  /** Rejects with a `HostError` when the app knows the method and refuses. */
  call(method: string, args: unknown): Promise<unknown>;
  listen(onMessage: (json: string) => void): void;
}

/** The app's own refusal, as opposed to an app that isn't there or doesn't know the method. */
export class HostError extends Error {
  override name = 'HostError';
}

export function connect(_transport: Transport): void {}

/** Calls a method of the app around the game and gives its answer; rejects when there is none. */
export async function invoke(_method: string, _args: object | string = {}): Promise<unknown> {
  return undefined;
}

/** Hears every message that the app sends, as the JSON text that it is. */
export function onMessage(_listener: (json: string) => void): Stop {
  return () => {};
}
