import { ask } from './ask.ts';
import * as files from './files.ts';
import * as navigation from './navigation/index.ts';

/**
 * Mends what a gap in the network has broken: up to Chromium 143 at least, a page that was refused a script once never gets
 * it, however often it asks. A new page does.
 */
export function watch(): void {
  window.addEventListener('vite:preloadError', ({ payload }) => void askAgain(payload.message));
}

async function askAgain(reason: string): Promise<void> {
  const [script] = /\S+\.js$/.exec(reason) ?? [];
  // What even a new page didn't get is kept away by something else, and the game goes on without it.
  if (!script || sessionStorage.getItem(script) || !(await readPage())) return;
  try {
    await import(/* @vite-ignore */ script);
  } catch {
    beginAnew(script);
  }
}

/** The game's page, as the server has it now. */
export async function readPage(): Promise<string | undefined> {
  const page = await (await ask(location.pathname, { cache: 'no-store' }))?.text();
  // A café's login page is no game.
  return page?.includes('id="splash"') ? page : undefined;
}

/** In milliseconds. */
const PAUSE = 600_000;
/** Under this name, the browser's tab keeps when it has last begun anew. */
const LAST = 'begunAnew';

/**
 * Loads the page again, for a script that this one won't get any more. Answers whether it does. Where the browser may keep
 * nothing, it fails: the game would begin anew for ever.
 */
export async function beginAnew(script?: string): Promise<boolean> {
  if (isPlayerBusy() || !files.areKept()) return false;
  if (script) sessionStorage.setItem(script, 'lost');
  // Not once more for each that needs the same one. A clock may have been set since, also back.
  if (Math.abs(Date.now() - Number(sessionStorage.getItem(LAST))) < PAUSE) return false;
  sessionStorage.setItem(LAST, `${Date.now()}`);
  location.reload();
  return true;
}

/** A new start would take a message from the player, a purchase, an advert's reward, or a round of a small game. */
function isPlayerBusy(): boolean {
  return navigation.isAway() || document.querySelector('input, textarea') !== null;
}
