// Not built yet.
import type { Shown } from './GameScreen.ts';

/** The hints bar with what it does on this screen. */
export function PuzzleHintsBar(_shown: Shown) {
  return null;
}
