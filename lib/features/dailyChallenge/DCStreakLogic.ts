// Not built yet.

import { signal } from '@preact/signals';
import { keepSection } from '../../../platform/keepSection.ts';

export const { loadData, saveData } = keepSection();

/** In days. */
export const streak = signal(0);
/** The day of the streak that earns the next shield. */
export const shieldDay = signal(0);
export const hasStreakEverStarted = signal(false);
export const dcStreakExperimentVariant = 0 as number;
export const speciesForDCLandingView = '' as string;

export function parseStreakData(_streak: number): void {}
export function checkAndSendDCStreakBannerTracking(): void {}

export function getCopyForLLPDCBar(): string {
  return '';
}

export function shouldShowAnyStreakOrShieldOverlay(): boolean {
  return false;
}
