// Not built yet.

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

export function init(): void {}
/** Takes a whole message as JSON. */
export function route(_message: string): void {}
export function setChannels(): void {}
