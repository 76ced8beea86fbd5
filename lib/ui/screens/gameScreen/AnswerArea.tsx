// Not built yet.
import type { Shown } from './GameScreen.ts';

/** The puzzle's theme and its answers. */
export function AnswerArea(_shown: Shown) {
  return null;
}
