// Not built yet.
import type { Shown } from './GameScreen.ts';

/** The country's picture behind the puzzle, and its blur on the way to the outro. */
export function BgImage(_shown: Shown) {
  return null;
}
