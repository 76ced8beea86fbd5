import { isReachable } from './ask.ts';

/**
 * Mends what a gap in the network has broken: up to Chromium 143 at least, a page that was refused a script once never gets
 * it, however often it asks. A new page does.
 */
export function watch(): void {
  window.addEventListener('vite:preloadError', ({ payload }) => void askAgain(payload.message));
}

async function askAgain(reason: string): Promise<void> {
  const [script] = /\S+\.js$/.exec(reason) ?? [];
  if (!script || !(await isReachable(location.href))) return;
  try {
    await import(/* @vite-ignore */ script);
  } catch {
    beginAnew();
  }
}

/** In milliseconds. */
const PAUSE = 600_000;
/** Under this name, the browser's tab keeps when it has last begun anew. */
const LAST = 'begunAnew';

/** Loads the page again, for a script that this one won't get any more. Answers whether it does. */
export function beginAnew(): boolean {
  // What even a new page didn't get is kept away by something else, with all that needs it, and the game goes on without it.
  // A clock may have been set since, also back.
  if (Math.abs(Date.now() - Number(sessionStorage.getItem(LAST))) < PAUSE) return false;
  sessionStorage.setItem(LAST, `${Date.now()}`);
  location.reload();
  return true;
}
