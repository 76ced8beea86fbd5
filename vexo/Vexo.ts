import { LateFeature } from '../platform/LateFeature.ts';
import { isMap, parseJson, type Section } from '../platform/record.ts';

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

const network = new LateFeature(
  () => import('./controllers/VexoController.ts'),
  (controller) => controller.init(),
);
/** Brings the package. Until it is there, what it is told waits. */
export const load = network.load;
const tell = network.hears('route');
/** How the game closes the screen that it is about to open. */
export const setExitHandler = network.hears('setExitHandler');
export const setPositionOverides = network.hears('setPositionOverides');

/** Takes what the package needs of the game, before anything else is called. */
export { set as init } from './client/game.ts';

/** Takes a message of the game, or one of the app as JSON. */
export async function route(message: Section | string): Promise<void> {
  const section = typeof message === 'string' ? parseJson(message) : message;
  if (!isMap(section)) throw new TypeError('Vexo takes no such message');
  await tell(section);
}
