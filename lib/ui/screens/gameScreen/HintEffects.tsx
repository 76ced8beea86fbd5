// Not built yet.
import type { Shown } from './GameScreen.ts';

/** Sparks of the hints, and letters in the wind. */
export function HintEffects(_shown: Shown) {
  return null;
}
