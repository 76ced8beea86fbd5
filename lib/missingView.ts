import { ask } from '../platform/ask.ts';
import { wait } from '../platform/clock.ts';
import * as CustomToasterController from './widgets/CustomToasterController.ts';

/** In milliseconds. The player wants to hear at once why nothing comes. */
const PATIENCE = 3000;

/** The player has opened something that can't be loaded. In a game that was renewed meanwhile, only a new start helps. */
export async function tellOfMissingView(): Promise<void> {
  if (await Promise.race([isOutdated(), wait(PATIENCE)])) location.reload();
  else CustomToasterController.showToaster("Something can't be loaded. Check your internet connection!");
}

/** The server's page begins with another script than this one did. Each has its own name. */
async function isOutdated(): Promise<boolean> {
  const page = (await (await ask(location.pathname, { cache: 'no-store' }))?.text()) ?? '';
  const script = document.querySelector('script[src]')?.getAttribute('src') ?? '';
  // A café's login page is no game.
  return page.includes('id="splash"') && !page.includes(script);
}
