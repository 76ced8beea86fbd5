// Not built yet.

import { signal } from '@preact/signals';
import { keepSection } from '../../../platform/keepSection.ts';
import type { Section } from '../../../platform/record.ts';
import type { Screen } from '../../game/screens.ts';

type Placement = 'main_puzzle' | 'main_puzzle_intl_surfacing' | 'daily_challenge';

export const { loadData, saveData } = keepSection();

export const interstitialsViewedTodayCount = signal(0);
/** Main puzzles, that is. */
export const puzzlesCompletedSinceLastIntestitial = signal(0);
/** How many videos can be watched at once. */
export const isW2eAddAvailableLocal = signal(0);
/** Coins for one video. */
export const rewardCoins = 0 as number;
export const shouldRedirectToOutroAfterInterstitial = signal(false);
/** The player has just solved a daily challenge, and not the first one. */
export const shouldShowInterstitialAfterDC = signal(false);
/** As it was when last asked. */
export const isInterstitialAvailableLocal = false as boolean;
/** Runtime value that the app around the game reads. */
export const rv1Switch = 0 as number;

export function init(): void {}
export function updateRuntimes(): void {}
export function updateInterstitialRuntimes(): void {}
export function checkAndRefreshState(): void {}
export function checkAndUnlockW2e(): void {}
export function checkAndRetryShowBannerAd(): void {}
export function checkToShowBannerAds(_screen: Screen | '', _delay = 0): void {}
export function setTimeForNextInterstitial(_seconds: number): void {}
export function onPuzzleClearSendData(_puzzleType: string, _seconds: number): void {}
export function sendITAvailableTracking(_screen: string, _secondsSinceLast: number): void {}
export async function forceCheckInterstitialAvailableLocal(): Promise<void> {}

/** What the ads package is started with. */
export async function getAdsConfig(): Promise<Section> {
  return {};
}

export function isInBannerSurfacingVariant(): boolean {
  return false;
}

export function isEligibleForInterstitialSurfacingExp(): boolean {
  return false;
}

export function canShowInterstitialAds(_placement: Placement): boolean {
  return false;
}

/** Whether one was shown. */
export async function showInterstitialAds(_screen: string, _placement: Placement): Promise<boolean> {
  return false;
}

/** In seconds; −1 while it is too soon for the next. */
export function getSecondsSinceInterstitial(): number {
  return -1;
}

/** Between two puzzles, ever. */
export function hasUserSeenFirstLifetimeInterstitial(): boolean {
  return false;
}

export function getIsW2eUnlocked(): boolean {
  return false;
}

export function getIsW2eLimitReached(): boolean {
  return false;
}

export function checkAndShowWatchToEarnPopup(): boolean {
  return false;
}

export async function checkAndShowVideoAd(_source: string, _action: string, _showsInfo: boolean): Promise<boolean> {
  return false;
}

/** The callback hears whether the video was watched to its end. */
export async function showVideoAd(_screen: Screen, _onClose?: (isWatched: boolean) => void): Promise<boolean> {
  return false;
}
