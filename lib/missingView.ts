import { ask } from '../platform/ask.ts';
import { wait } from '../platform/clock.ts';
import * as CustomToasterController from './widgets/CustomToasterController.ts';

/** In milliseconds. The player wants to hear at once why nothing comes. */
const PATIENCE = 3000;
/** Under this name, the browser's tab keeps that it has begun anew. */
const STUCK = 'stuck';

/**
 * The player has opened something that can't be loaded. Only a new start helps in a game that was renewed meanwhile, and
 * where the browser `isStuck`: as long as it waits for a file, it doesn't ask for it again.
 */
export async function tellOfMissingView(isStuck = false): Promise<void> {
  if (await Promise.race([isStartNeeded(isStuck), wait(PATIENCE)])) {
    if (isStuck) sessionStorage.setItem(STUCK, 'once');
    location.reload();
  } else CustomToasterController.showToaster("Something can't be loaded. Check your internet connection!");
}

async function isStartNeeded(isStuck: boolean): Promise<boolean> {
  const page = (await (await ask(location.pathname, { cache: 'no-store' }))?.text()) ?? '';
  // A café's login page is no game.
  if (!page.includes('id="splash"')) return false;
  // The server's page begins with another script than this one did. Each has its own name.
  const isOutdated = !page.includes(document.querySelector('script[src]')?.getAttribute('src') ?? '');
  // What even a new page didn't get is kept away by something else.
  return isOutdated || (isStuck && !sessionStorage.getItem(STUCK));
}
