// Not built yet.
import { signal } from '@preact/signals';
import { keepSection } from '../../../platform/keepSection.ts';

export const { loadData, saveData } = keepSection();

/** The lightning deal, else the one that calls the player back; empty while none runs. */
export const activeDealType = signal<'ld' | 'rd' | ''>('');
/** The player has just left an outro: deals may come by themselves. */
export const isComingFromOutro = signal(false);

/** The key of the running deal's pack; empty while none runs. */
export function getPackKey(): string {
  return '';
}

export function updateRuntimes(_fields: string[]): void {}
export function handleDealPurchase(_pid: string): void {}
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

export function shouldShowLightningDealPopup(): boolean {
  return false;
}

export function shouldShowReactivationDealPopup(): boolean {
  return false;
}
