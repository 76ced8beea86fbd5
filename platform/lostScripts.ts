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
  // What even a new page didn't get is kept away by something else, and the game goes on without it.
  if (!script || sessionStorage.getItem(script) || !(await isReachable(location.href))) return;
  try {
    await import(/* @vite-ignore */ script);
  } catch {
    sessionStorage.setItem(script, 'lost');
    location.reload();
  }
}
