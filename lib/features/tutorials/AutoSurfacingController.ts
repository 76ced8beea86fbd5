// Not built yet.
import { signal } from '@preact/signals';

/** What waits to come over the puzzle by itself: 12 is a booster's wind hint, 0 nothing. */
export const autoSurfaceIdToBeShown = signal(0);

export function checkAndAutoSurface(_options: { forceSurfaceBetweenPuzzle?: boolean } = {}): void {}
