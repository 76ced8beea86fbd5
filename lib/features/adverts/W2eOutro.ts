// Not built yet.

import { signal } from '@preact/signals';
import { keepSection } from '../../../platform/keepSection.ts';

export const { loadData, saveData } = keepSection();

/** −1 is none. */
export const lastW2eOutroPuzzle = signal(-1);
export const interstitialPuzzleNumberForW2eOutro = signal(-1);
export const rewardType = 0 as number;
/** In minutes. */
export const w2eOutroRewardDuration = 0 as number;

export function w2eOutroRuntime(): void {}

export async function isAdsAvailable(): Promise<boolean> {
  return false;
}

export function shouldShowW2eOutro(): boolean {
  return false;
}
