import type { Section } from '../../platform/record.ts';
import { client, type Screen } from '../client/ClientHandler.ts';
import { type GameCallback, VexoActionParams, type VexoCallbackInfo } from '../records/VexoCallbackInfo.ts';
import { state } from '../state.ts';

export { callApp as makePlatformCall, sendTracking } from '../../platform/app.ts';

/** Answers the game, or the app that the package is a module of. */
export function makeNativeCall({ callback }: VexoCallbackInfo, message: Section = {}): void {
  client.call(callback, message);
}

/** The same for what the game wants to hear of from the start on. False when it doesn't want to hear of this. */
export function callGame(name: GameCallback, message: Section = {}): boolean {
  return callIfThere(state.init.callbacks.get(name), message);
}

/** The same for one promotion. */
export function callFeature(feature: string, name: string, message: Section = {}): boolean {
  return callIfThere(state.init.featureCallbacks.get(feature)?.get(name), message);
}

function callIfThere(callback: VexoCallbackInfo | undefined, message: Section): boolean {
  if (callback) makeNativeCall(callback, message);
  return callback !== undefined;
}

/** Tells whoever has asked for something what has come of it. `action` is what the request says of this outcome. */
export function answer(action: unknown, name: string, message: Section): void {
  if (!action) return;
  const { enabled, callbacks } = VexoActionParams.read(action);
  if (enabled) callIfThere(callbacks.get(name), message);
}

/** Says something on one of the package's screens. */
export function showNativeToast(screen: Screen, message: string): void {
  client.showToast(screen, message);
}

export function closeActivity(screen: Screen): void {
  client.closeApp(screen);
}
