import { wait } from '../platform/clock.ts';
import { beginAnew, readPage } from '../platform/lostScripts.ts';
import * as CustomToasterController from './widgets/CustomToasterController.ts';

/** In milliseconds. The player wants to hear at once why nothing comes. */
const PATIENCE = 3000;

/**
 * The player has opened something that can't be loaded. Only a new start helps in a game that was renewed meanwhile, and
 * where the browser `isStuck`: it doesn't ask for a file again.
 */
export async function tellOfMissingView(isStuck = false): Promise<void> {
  const page = await Promise.race([readPage(), wait(PATIENCE)]);
  if (page && isOutdated(page)) location.reload();
  else if (!page || !isStuck || !(await beginAnew().catch(() => false))) {
    CustomToasterController.showToaster("Something can't be loaded. Check your internet connection!");
  }
}

/** The server's page begins with another script than this one did. Each has its own name. */
function isOutdated(page: string): boolean {
  return !page.includes(document.querySelector('script[src]')?.getAttribute('src') ?? '');
}
