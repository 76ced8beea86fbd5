import * as ExperimentManager from '../../core/experiments/ExperimentManager.ts';
import * as FtueV3Logic from '../FtueV3Logic.ts';
import { puzzleData } from '../model/PuzzleData.ts';
import * as state from './state.ts';
import { getNumberOfUnsolvedWords, isPuzzleCompleted } from './words.ts';

/* Each button of the hints bar comes with its level, or with the tutorial that shows it. */

export function showRotateButton(): boolean {
  return puzzleData.showRotateButton || state.currentLevelToShow.value >= 2;
}

export function showNormalHintButton(): boolean {
  return puzzleData.showNormalHintButton || state.currentLevelToShow.value >= 4;
}

export function showBurstHintButton(): boolean {
  return puzzleData.showBurstHintButton || state.currentLevelToShow.value >= getBurstHintEligibilityPuzzle();
}

/** The wind hint has left the bar; the puzzles still know it. */
export function showWindHintButton(): boolean {
  return false;
}

export function getBurstHintEligibilityPuzzle(): number {
  return FtueV3Logic.isInFtueV3Variant() ? 9 : 11;
}

export function normalHintButtonEnabled(): boolean {
  return state.isPuzzleEligibleForCoreLoopChanges.value || (getNumberOfUnsolvedWords() > 0 && !isPuzzleCompleted());
}

/** It shows letters of several words, so there must be two. */
export function burstHintButtonEnabled(): boolean {
  return state.isPuzzleEligibleForCoreLoopChanges.value || getNumberOfUnsolvedWords() > 1;
}

export function windHintButtonEnabled(): boolean {
  return puzzleData.totalWindHintsAvailable > puzzleData.windHintsUsed && !isPuzzleCompleted();
}

export function isInWindHintOptsVariant(): boolean {
  return ExperimentManager.getChosenVariant('wind_hint_opts') >= 1;
}
