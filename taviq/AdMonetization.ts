import { LateFeature } from '../platform/LateFeature.ts';
import type { Section } from '../platform/record.ts';
import type { Settings } from '../wire/Settings.ts';

export { init as initConfig } from './Config.ts';
export type { AdsConfig } from './FlutterMediation.ts';

/*
 * The game's door to its adverts. What is behind it loads when the game is open, as nobody waits for adverts: until then
 * there are none, and whatever else is said here is heard later, in the same order.
 */

let settings: Settings;
const mediation = new LateFeature(
  () => import('./MediationController.ts'),
  (logic) => logic.init(settings),
);

const questions = new Set<unknown>([
  'isAnyPlacementAvailable',
  'showAnyRVPlacementAvailable',
  'showAnyITPlacementAvailable',
  'showPlacement',
  'hidePlacement',
]);

/** Resolves when the adverts run. */
export async function init(given: Settings): Promise<void> {
  settings ??= given;
  await mediation.load();
}

const hear = mediation.hears('routeDecodedRequests');
const answer = mediation.answers('routeDecodedRequests', false);

/** Takes a message of the game ("flutterGameCall") or of the app around it, and answers it. */
export async function route(message: Section): Promise<unknown> {
  return questions.has(message.method) ? answer(message) : hear(message);
}

export const saveData = mediation.answers('saveData', undefined);
