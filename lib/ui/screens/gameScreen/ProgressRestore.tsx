// Not built yet.
import type { Shown } from './GameScreen.ts';

/** Tells that a progress has been restored, while it is shown. */
export function ProgressRestore(_shown: Shown) {
  return null;
}
