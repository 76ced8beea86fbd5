// Not built yet.
import { keepSection } from '../../../platform/keepSection.ts';
import type { QVLeaderboardEvents } from '../leaderboard/events/QVLeaderboardEvents.ts';

export const { loadData: loadDataAndInit, saveData } = keepSection();

export const riverRaceEventObj = undefined as QVLeaderboardEvents | undefined;
/** The race's screen has opened by itself. */
export const isAutoOpened = false as boolean;
export const lastSeasonIdPlayed = '' as string;

export function setIsAutoOpened(_isAutoOpened: boolean): void {}
export function updateRuntimes(): void {}
export function handleExperimentReallocation(): void {}
export function handleRouteChange(): void {}
export function updateDailyInfo(): void {}
export function syncToServer(): void {}
export function seasonStartActions(): void {}
export function setLastSeasonIdPlayed(_seasonId: string): void {}
export function setRiverRaceWords(_answerWords: readonly string[], _puzzleId: number): void {}
export function increaseWheelCollectedScore(): void {}
export function completePuzzle(): void {}
export function showRiverRaceToaster(): void {}
export function checkAndForceShowRiverRaceScreen(_isCountryComplete: boolean): void {}

export function getIsEventStartedOnClient(): boolean {
  return false;
}

export function canForceShowRiverRaceScreen(_isCountryComplete: boolean): boolean {
  return false;
}

export function canShowEventStartPopup(): boolean {
  return false;
}

export function shouldShowEventEndPopup(): boolean {
  return false;
}

export function shouldShowSeasonEndPopup(): boolean {
  return false;
}

export function isValidRiverRaceV2Exp(): boolean {
  return false;
}

export function isRiverRaceWord(_word: string): boolean {
  return false;
}

export function shouldSurfaceAnyToaster(): boolean {
  return false;
}

export function shouldShowEventsUI(): boolean {
  return false;
}

export function shouldShowEventsUiOnPuzzleScreen(): boolean {
  return false;
}

export function shouldPlayRankUpAnimationOnOutro(): boolean {
  return false;
}

export function shouldPlayWheelFlyAnimForRiverRace(): boolean {
  return false;
}

export function getOldRank(): number {
  return 0;
}

export function getOldScore(): number {
  return 0;
}

/** Wheels collected in the puzzle that is played. */
export function getPuzzleScore(): number {
  return 0;
}

export function getEventStatusTracking(): string {
  return '';
}
