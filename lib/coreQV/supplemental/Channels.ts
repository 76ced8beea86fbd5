import * as channels from '../../../platform/channels.ts';

/** The game is ready to hear the app around it. */
export async function init(): Promise<void> {}

/** Calls a method of the app around the game. What fails is logged and reads as no answer. */
export async function makeNativeCall(method: string, args: Record<string, unknown>): Promise<unknown> {
  return channels.invoke(method, args);
}
