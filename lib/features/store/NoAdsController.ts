// Not built yet.

import { signal } from '@preact/signals';
import { keepSection } from '../../../platform/keepSection.ts';
import type { Section } from '../../../platform/record.ts';
import type { Screen } from '../../game/screens.ts';

export const { loadData, saveData } = keepSection();

/** Whether there is anything to buy. */
export const isBuilt = false as boolean;

export const isNoAdsPackageBuyer = signal(false);
export const isPopupShownForTheDay = signal(false);
/** An advert has just ended, or comes next. */
export const canSurfaceNoAdsPopup = signal(false);

export function updateRuntimes(): void {}
export function checkAndSetSurfacingOfNoAdsPopup(_screen: Screen): void {}
export function noAdsPurchaseComplete(): void {}
export function buyNoAdsPackage(): void {}

export function getNoAdsPackagePricingPackage(): string {
  return 'noads_6';
}

export function getNoAdsObjToSync(): Section {
  return {};
}

export function shouldAutoSurfaceNoAdsPopup(): boolean {
  return false;
}

export function getShouldShowNoAdsOnOutro(): boolean {
  return false;
}
