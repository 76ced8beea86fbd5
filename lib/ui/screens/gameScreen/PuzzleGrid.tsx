// Not built yet.
import type { Shown } from './GameScreen.ts';

/** The letters, the lines on them, and their panel. */
export function PuzzleGrid(_shown: Shown) {
  return null;
}
