import * as ExperimentManager from '../../../core/experiments/ExperimentManager.ts';
import * as QVRuntime from '../../../core/experiments/QVRuntime.ts';
import * as Log from '../../../core/Log.ts';
import * as Util from '../../../core/Util/index.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as DailyChallengeContent from '../DailyChallengeContent.ts';
import { currentDCState, type DCState, dcPuzzleData } from '../DailyChallengePuzzleData.ts';
import { isPuzzleCompleted } from './puzzle.ts';

/* What becomes of the day's challenge. */

interface Occasion {
  /** As rows call it. */
  reason: string;
  next(state: DCState): DCState;
}

const occasions = {
  newDay: {
    reason: 'dc_id_update',
    next: (state) => (isUnlocked(state) || isPastUnlock() ? getUntouched() : 'locked'),
  },
  start: {
    reason: 'session_init',
    next(state) {
      if (state === 'not_eligible' && !isPastUnlock()) return 'locked';
      // The content may have come in the meantime.
      if ((state === 'locked' && isPastUnlock()) || state === 'eoc') return getUntouched();
      // Or the player has solved it on another device.
      return isUnlocked(state) && isCollected() ? 'completed' : state;
    },
  },
  mainPuzzleSolved: {
    reason: 'mp_complete',
    next(state) {
      if (isUnlocked(state)) return state;
      if (!isPastUnlock()) return 'locked';
      const next = getUntouched();
      return next === 'unsolved' && isPuzzleCompleted() ? 'completed' : next;
    },
  },
  opened: { reason: 'dc_open', next: () => 'attempted' },
  reopened: { reason: '', next: (state) => state },
  solved: { reason: 'dc_complete', next: () => 'completed' },
} satisfies Record<string, Occasion>;

export function checkAndUpdateDCState(occasion: keyof typeof occasions): void {
  const { reason, next }: Occasion = occasions[occasion];
  const isOff = !isValidExperiment() || !dcPuzzleData.currentDailyChallengeId;
  currentDCState.value = isOff ? 'not_eligible' : next(currentDCState.peek());
  const word = getStateTrackingString();
  TrackUtil.sendTracking(
    'debug',
    'daily_challenge',
    'update_status',
    reason,
    word,
    dcPuzzleData.currentDailyChallengeId,
  );
  Log.d(`DC_LOG: updating dc state: ${word}`);
}

/** Nobody has opened it yet, unless there is none. A day that comes back with the phone's clock may be solved already. */
function getUntouched(): DCState {
  if (isCollected()) return 'completed';
  return DailyChallengeContent.isPuzzleAvailable(dcPuzzleData.currentDailyChallengeId) ? 'unsolved' : 'eoc';
}

/** The quote of the current challenge. */
function isCollected(): boolean {
  return [...dcPuzzleData.quotesCollected.values()].includes(dcPuzzleData.currentDailyChallengeId);
}

const isUnlocked = (state = currentDCState.value) => state !== 'not_eligible' && state !== 'locked';

/** The player has come to where challenges begin. */
export function isPastUnlock(): boolean {
  return GameController.puzzleData.currentPuzzle >= getEligibilityPuzzleNumber();
}

/** The main puzzle from which on there are daily challenges. */
export function getEligibilityPuzzleNumber(): number {
  return Util.safeInt(QVRuntime.getRawRuntime('dcep') ?? 25);
}

/** As rows tell it. Who has only looked at the puzzle has not attempted it. */
export function getStateTrackingString(): string {
  const state = currentDCState.peek();
  return state === 'attempted' && !isHintUsedOrWordFormed() ? 'unsolved' : state;
}

function isHintUsedOrWordFormed(): boolean {
  const { foundWords, hintWordFound, windHintsUsed } = dcPuzzleData;
  return [foundWords, hintWordFound].some((words) => Object.keys(words).length > 0) || windHintsUsed > 0;
}

function getVariant(): number {
  return ExperimentManager.getChosenVariant('daily_challenge');
}

export function isValidExperiment(): boolean {
  return getVariant() >= 1;
}

/** The challenge is also offered in place of main puzzles. */
export function isEligibleForDCOptsExp(): boolean {
  return getVariant() === 2;
}

export function canUserPlayDailyChallenge(): boolean {
  return isUnlocked();
}

/** A level keeps the player from challenges. For others, only the servers' word may still be on its way. */
export function isLockedByLevel(): boolean {
  return !isUnlocked() && !isPastUnlock();
}

export function isEligibleForDailyChallenge(): boolean {
  return currentDCState.value !== 'not_eligible';
}

export function isDailyChallengeCompletedForToday(): boolean {
  return currentDCState.value === 'completed';
}

/** The content has no puzzle for today. */
export function isUserOnEOCOfDailyChallenge(): boolean {
  return currentDCState.value === 'eoc';
}

export function isDailyChallengeButtonActive(): boolean {
  return !isDailyChallengeCompletedForToday() && !isUserOnEOCOfDailyChallenge();
}

/** There is something left to solve today. */
export function getIsDailyChallengeAvailable(): boolean {
  return canUserPlayDailyChallenge() && isDailyChallengeButtonActive();
}

export function getShowNewTag(): boolean {
  return currentDCState.value === 'unsolved';
}

/** The puzzle was begun and waits to be finished. */
export function getShowDotNotif(): boolean {
  return currentDCState.value === 'attempted' && isHintUsedOrWordFormed();
}

// What the app may remind players of: those who have been away for long, and the others.

export {
  canUserPlayDailyChallenge as shouldShowDailyChallengeNotifForLUsers,
  getIsDailyChallengeAvailable as shouldShowDailyChallengeNotifForCUsers,
};
