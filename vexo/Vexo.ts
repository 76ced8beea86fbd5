import { loadLate } from '../platform/LateFeature.ts';
import { isMap, parseJson, type Section } from '../platform/record.ts';
import { game, set } from './client/game.ts';

/*
 * The network package: quests, and the maker's other games. This is its door; all else loads late.
 *
 *   state.ts      what all of it looks at: the quests, and the player's progress with them
 *   records/      what files and messages hold
 *   controllers/  take the game's messages: one for each "controller"
 *   client/       speaks with the game and with the app around it
 *   quests/       the engine: which quests there are, how they are counted, claimed and merged
 *   config/       brings quests, runtimes and progress from files and servers, and keeps them up to date
 *   centre/       what the quest centre shows
 *   promotion/    the maker's other games: what each promotion keeps, the adwall, friends who play them
 *   VexoUtils/    what all of it uses, with `VexoConstants.ts` and `VexoStrings.ts`
 *
 * As in the game, what exists once is a module, and importing one does nothing.
 */

type Package = typeof import('./controllers/VexoController.ts');

let loading: Promise<void> | undefined;
let loaded: Package | undefined;
const waiting: ((loaded: Package) => void)[] = [];

/** Takes what the package needs of the game, before anything else is called. */
export const init = set;

/** Brings the package. Until it is there, what it is told waits. */
export function load(): Promise<void> {
  loading ??= begin();
  return loading;
}

async function begin(): Promise<void> {
  const controller = await loadLate(() => import('./controllers/VexoController.ts'));
  controller.init();
  loaded = controller;
  for (const tell of waiting.splice(0)) {
    try {
      tell(controller);
    } catch (error) {
      // The others are heard all the same, and the page's own error event tells of it.
      queueMicrotask(() => {
        throw error;
      });
    }
  }
}

/** Takes a message of the game, or one of the app as JSON. */
export function route(message: Section | string): void {
  const section = typeof message === 'string' ? parseJson(message) : message;
  if (!isMap(section)) throw new TypeError('Error!! Vexo: calling route with unsupported params type!');
  tell((controller) => controller.route(section));
}

/** How the game closes the screen that it is about to open. */
export function setExitHandler(close: () => void): void {
  tell((controller) => controller.setExitHandler(close));
}

/** `notch` is the room that the game leaves above its own screens. */
export function setPositionOverides({ notch }: { notch: number }): void {
  tell((controller) => controller.setNotch(notch));
}

function tell(action: (loaded: Package) => void): void {
  if (!game) throw new Error('Error!! Vexo: calling route without initialization');
  if (loaded) action(loaded);
  else waiting.push(action);
}
