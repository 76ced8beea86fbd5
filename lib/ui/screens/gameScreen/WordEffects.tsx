// Not built yet.
import type { Shown } from './GameScreen.ts';

/** Everything that answers a swipe: the word, its flight, its stars. */
export function WordEffects(_shown: Shown) {
  return null;
}
