import { signal } from '@preact/signals';
import * as navigation from '../../../../platform/navigation/index.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as ScreenTransition from '../../ScreenTransition.ts';
import { dcPuzzleData } from '../DailyChallengePuzzleData.ts';
import {
  canUserPlayDailyChallenge,
  getIsDailyChallengeAvailable,
  isDailyChallengeButtonActive,
  isDailyChallengeCompletedForToday,
  isUserOnEOCOfDailyChallenge,
} from './challenge.ts';
import { getTimeTillNextDailyChallenge } from './day.ts';
import { openDailyChallenge } from './opening.ts';

/* What the collection of quotes asks of the challenge. */

/** The collection is to open on its quotes. */
export const shouldShowQuotesTabOnCollectionOpen = signal(false);

/** The player looks at the quotes. */
export function screenChangeToCollections(): void {
  dcPuzzleData.numberOfUnseenQuotes = 0;
}

/** "Collected on 31.12.26". */
export function getFormattedDateForCollectionScreen(dateId: string): string {
  if (dateId.length < 8) return '';
  return `Collected on ${dateId.slice(6, 8)}.${dateId.slice(4, 6)}.${dateId.slice(2, 4)}`;
}

/** The button leads to today's puzzle, or else back to the main ones. */
export function shouldShowCTAOnQuoteCollection(): boolean {
  return isDailyChallengeButtonActive() || !GameController.isContentOver();
}

/** The countdown over it. */
export function shouldShowTextAboveCTA(): boolean {
  if (!canUserPlayDailyChallenge() || isUserOnEOCOfDailyChallenge() || getTimeTillNextDailyChallenge() <= 0)
    return false;
  return !isDailyChallengeCompletedForToday() || !GameController.isContentOver();
}

export function quoteCollectionCTATapFunction(): void {
  const isAvailable = getIsDailyChallengeAvailable();
  if (isAvailable) openDailyChallenge({ viaLoading: false });
  else goBackToLevel();
  TrackUtil.sendProgressTracking('dialog', 'quotes', isAvailable ? 'solve_todays_quote' : 'back_to_lvl');
}

/** To the main puzzle that the player has come to, whichever country was looked at last. */
export function goBackToLevel(): void {
  GameController.updateCurrentPuzzleMeta();
  navigation.replaceAll(ScreenTransition.gameScreenRoute());
}
