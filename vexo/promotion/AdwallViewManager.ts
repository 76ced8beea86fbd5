import { wait } from '../../platform/clock.ts';
import * as navigation from '../../platform/navigation/index.ts';
import type { AdwallGames } from '../records/adwall.ts';

/** What the open wall shows, and from where it was opened. */
export let gamesInfo: AdwallGames = { games: [], gameIcon: '', gameName: '' };
export let source = 'unknown';

export function initialize(games: AdwallGames, from: string): void {
  gamesInfo = games;
  source = from;
}

/** The view that the game is to show. */
export function getScaffoldView(): navigation.ViewName {
  return 'AdwallIndexViewScaffold';
}

/** In milliseconds. */
const PATIENCE = 1000;

/** Loads the view; rejects when that can't be done, or takes too long. */
export async function loadSoon(): Promise<void> {
  const giveUp = async () => {
    await wait(PATIENCE);
    throw new Error('No view');
  };
  await Promise.race([navigation.preload(getScaffoldView()), giveUp()]);
}

/** Has the view on its way before anybody asks for it. */
export async function preRunApp(): Promise<void> {
  navigation.preload(getScaffoldView()).catch(() => {});
}

/** Opens the wall in place of the running application: in another app only. */
export async function callRunApp(): Promise<void> {
  await preRunApp();
  navigation.runApp({ view: getScaffoldView() });
}
