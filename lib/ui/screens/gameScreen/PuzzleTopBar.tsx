// Not built yet.
import type { Shown } from './GameScreen.ts';

/** The top bar with what it does on this screen. */
export function PuzzleTopBar(_shown: Shown) {
  return null;
}
