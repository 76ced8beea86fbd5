// Not built yet.

import { signal } from '@preact/signals';
import { keepSection } from '../../../../platform/keepSection.ts';

export const { loadData, saveData } = keepSection();

export const canSurfaceRateUsOnPuzzleScreen = signal(false);
/** How often it has shown today. */
export const dailySurfacingCount = signal(0);

export function updateRuntimes(): void {}
export function updateRatingAndBuild(_rating: number): void {}
