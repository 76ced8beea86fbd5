import { isMap, parseJson } from '../platform/record.ts';
import * as client from './client/game.ts';
import * as VexoController from './controllers/VexoController.ts';

/*
 * The network package: quests, and the maker's other games. This is its door. The game brings it late.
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

export { isReady as isQuestCenterReady } from './controllers/showQuestCenter.ts';
export { setExitHandler, setPositionOverides } from './controllers/VexoController.ts';
export { areAdwallQuestsAvailable as isAdwallReady } from './promotion/AdwallFactory.ts';
export { isDue as isAdwallDue } from './promotion/adwallAutoTrigger.ts';

/** Takes what the package needs of the game, before anything else is called. */
export function init(game: client.Game): void {
  client.set(game);
  VexoController.init();
}

/** Takes a message of the game, or one of the app as JSON. What fails in here ends no step of the game's. */
export async function route(message: VexoController.Message | string): Promise<void> {
  const section = typeof message === 'string' ? parseJson(message) : message;
  if (!isMap(section)) throw new TypeError('Vexo takes no such message');
  VexoController.route(section);
}
