import { loadLate } from '../platform/LateFeature.ts';
import type { Section } from '../platform/record.ts';
import type { Settings } from '../wire/Settings.ts';

export { init as initConfig } from './Config.ts';
export type { AdsConfig } from './FlutterMediation.ts';

/*
 * The game's door to its adverts. What is behind it loads when the game is open, as nobody waits for adverts: until then
 * there are none, and whatever else is said here is heard later, in the same order.
 */

let mediation: typeof import('./MediationController.ts') | undefined;
let opening: Promise<void> | undefined;
let waiting: (() => void)[] = [];

const questions = new Set<unknown>([
  'isAnyPlacementAvailable',
  'showAnyRVPlacementAvailable',
  'showAnyITPlacementAvailable',
  'showPlacement',
  'hidePlacement',
]);

/** Resolves when the adverts run. */
export function init(settings: Settings): Promise<void> {
  opening ??= open(settings);
  return opening;
}

async function open(settings: Settings): Promise<void> {
  mediation = await loadLate(() => import('./MediationController.ts'));
  mediation.init(settings);
  for (const hear of waiting) hear();
  waiting = [];
}

/** Takes a message of the game ("flutterGameCall") or of the app around it, and answers it. */
export async function route(message: Section): Promise<unknown> {
  if (mediation) return mediation.routeDecodedRequests(message);
  if (questions.has(message.method)) return false;
  return new Promise((resolve) => waiting.push(() => resolve(route(message))));
}

export function saveData(): void {
  mediation?.saveData();
}
