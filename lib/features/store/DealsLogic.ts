// Not built yet.
import { keepSection } from '../../../platform/keepSection.ts';

export const { loadData, saveData } = keepSection();

export function init(_isNewDay: boolean): void {}
export function handleTimerTick(): void {}
export function handleRouteChange(): void {}
export function completePuzzleActions(): void {}
export function checkAndStartLightningDeal(): void {}
export function checkAndSetDealSeenThroughOOC(): void {}

/** Whether a deal was shown to the player who has run out of coins. */
export function checkAndShowDealsPopupThroughOOC(): boolean {
  return false;
}

export function activeDealType(): 'ld' | 'rd' | '' {
  return '';
}
