// Not built yet.
import { keepSection } from '../../../platform/keepSection.ts';
import type { QVLeaderboardEvents } from './events/QVLeaderboardEvents.ts';

export const { loadData: loadDataAndInit, saveData } = keepSection();

export const wisdomTournamentEventObj = undefined as QVLeaderboardEvents | undefined;
export const hasUserClearedEligibilityPuzzle = false as boolean;
export const unlockPuzzle = 0 as number;

export function updateRuntimes(): void {}
export function handleExperimentReallocation(): void {}
export function handleRouteChange(): void {}
export function checkAndExpireEvent(): void {}
export function markOutroFtueSeen(): void {}
export function checkAndSetUserClearedEligibilityPuzzle(): void {}
export function increaseCurrentPuzzleScore(_points: number): void {}
export function updateScore(): void {}
export function syncToServer(): void {}

export function checkAndStartWisdomTournament(_options: { fromPuzzleComplete?: boolean } = {}): boolean {
  return false;
}

export function isValidWisdomTournamentExp(): boolean {
  return false;
}

export function getIsEventStartedOnClient(): boolean {
  return false;
}

export function getWisdomTournamentStartNotifEligible(): boolean {
  return false;
}

export function shouldShowEventStartPopup(): boolean {
  return false;
}

export function shouldShowEventEndPopup(): boolean {
  return false;
}

export function shouldShowEventsUI(): boolean {
  return false;
}

export function shouldShowEventsUiOnPuzzleScreen(): boolean {
  return false;
}

export function shouldShowLBFtueOnOutro(): boolean {
  return false;
}

export function shouldPlayRankUpAnimationOnOutro(): boolean {
  return false;
}

export function getCurrentPuzzleScore(): number {
  return 0;
}

/** In seconds. */
export function getTimeLeftForEventEnd(): number {
  return 0;
}

export function getEventStatusTracking(): string {
  return '';
}
