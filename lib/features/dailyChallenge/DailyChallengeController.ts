// Not built yet.
import { keepSection } from '../../../platform/keepSection.ts';
import type { Section } from '../../../platform/record.ts';
import { ViewKey } from '../../../platform/ViewKey.ts';
import type { Screen } from '../../game/screens.ts';

export const { loadData, saveData } = keepSection();

/** The answers of the day's puzzle, for the tutorial that points at them. */
export const answerBlockKey = new ViewKey('answer_block');

/** The parts of the saved record that others read. */
export const dcPuzzleData = {
  /** 0 not eligible, 1 locked, 2 unsolved, 3 attempted, 4 completed, 5 end of content. */
  currentDCState: 0,
  daysProgressOnProgressBar: 0,
  /** In today's challenge, in the order in which they were found. */
  bonusWordsFoundLevel: [] as string[],
};

export async function init(_isNewDay: boolean): Promise<void> {}
export function checkAndUpdateDCState(_when: { fromMainPuzzleComplete?: boolean }): void {}
export function handleGameSyncResponse(): void {}
export function screenChange(_screen: Screen): void {}
export function screenChangeToCollections(): void {}
export function checkAndShowPopups(): void {}
export function checkAndShowPopupsBetweenPuzzle(): void {}
export function checkAndSetRedirectFlowToBeShown(): void {}
export function openDailyChallenge(_options: { viaLoading: boolean }): void {}
export function refreshGameScreen(): void {}
export function updatePuzzleTime(): void {}
export function markDailyChallengeGameScreenFtueDone(): void {}
export function markDCAnswerBlockFtueDone(): void {}
export function markDCFirstCollectionFtueDone(): void {}
/** The player has been shown the way to today's challenge. */
export function setDCRedirectPromptShownForTheDay(): void {}

export function getDailyChallengeObjToSync(): Section {
  return {};
}

export function getQuoteIdForToday(): number {
  return 0;
}

export function getDateIdForToday(): string {
  return '';
}

export function getStateTrackingString(_state: number): string {
  return '';
}

export function getTotalFoundWords(): number {
  return 0;
}

/** In seconds. */
export function getTimeTillNextDailyChallenge(): number {
  return 0;
}

export function canUserPlayDailyChallenge(): boolean {
  return false;
}

export function isEligibleForDailyChallenge(): boolean {
  return false;
}

export function isEligibleForDCOptsExp(): boolean {
  return false;
}

export function isDailyChallengeButtonActive(): boolean {
  return false;
}

export function isDailyChallengeCompletedForToday(): boolean {
  return false;
}

export function isUserOnEOCOfDailyChallenge(): boolean {
  return false;
}

export function shouldForceRedirectToDCLandingOnGameBack(): boolean {
  return false;
}

export function shouldShowDailyChallengeNotifForCUsers(): boolean {
  return false;
}

export function shouldShowDailyChallengeNotifForLUsers(): boolean {
  return false;
}

export function getShowDotNotif(): boolean {
  return false;
}

export function getShowNewTag(): boolean {
  return false;
}

export function normalHintButtonEnabled(): boolean {
  return false;
}

export function windHintButtonEnabled(): boolean {
  return false;
}

export function burstHintButtonEnabled(): boolean {
  return false;
}

// When its tutorials are due.

export function showDailyChallengeGameScreenFtue(): boolean {
  return false;
}

export function showDailyChallengeRedirectFtueOnGameScreen(): boolean {
  return false;
}

export function shouldShowDCAnswerBlockFtue(): boolean {
  return false;
}

export function showBonusWordFtue(): boolean {
  return false;
}

export function shouldShowDCFirstCollectionFtue(): boolean {
  return false;
}
