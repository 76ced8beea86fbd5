import * as QVRuntime from '../../core/experiments/QVRuntime.ts';
import * as GameEconomy from '../../core/GameEconomy/index.ts';
import * as Util from '../../core/Util/index.ts';
import { puzzleData } from '../model/PuzzleData.ts';
import { getBurstHintEligibilityPuzzle } from './buttons.ts';
import { saveData } from './save.ts';
import { getHintedWords, getTotalFoundWords } from './words.ts';

/* When each step of the puzzle screen's tutorial may show. */

export function isFirstPuzzle(): boolean {
  return puzzleData.currentPuzzle === 1;
}

export function showFirstPuzzleFtue(): boolean {
  const steps = puzzleData.isEligibleForFirstPuzzleFtueOpts ? 1 : 4;
  return isFirstPuzzle() && !puzzleData.isPuzzleFtuePlayed && puzzleData.currentPuzzleFtue < steps;
}

export function showNormalHintFtue(): boolean {
  return puzzleData.currentPuzzle === 4 && !puzzleData.isNormalHintFtuePlayed && getTotalFoundWords() === 0;
}

export function showBurstHintFtue(): boolean {
  const isDue = puzzleData.currentPuzzle === getBurstHintEligibilityPuzzle() && !puzzleData.isBurstHintFtuePlayed;
  return isDue && getTotalFoundWords() === 0 && !isAnyHintUsedInPuzzle();
}

export function showBonusWordFtue(): boolean {
  return puzzleData.bonusWordsFound.length > 0 && !puzzleData.isBonusWordFtuePlayed;
}

function isAnyHintUsedInPuzzle(): boolean {
  return Object.keys(getHintedWords()).length > 0;
}

export function completePuzzleFtue(): void {
  puzzleData.currentPuzzleFtue++;
  saveData();
}

type Played =
  | 'isPuzzleFtuePlayed'
  | 'isRotateFtuePlayed'
  | 'isNormalHintFtuePlayed'
  | 'isBurstHintFtuePlayed'
  | 'isWindHintFtuePlayed'
  | 'isBonusWordFtuePlayed';

function marks(flag: Played): () => void {
  return () => {
    puzzleData[flag] = true;
    saveData();
  };
}

export const markPuzzleFtuePlayed = marks('isPuzzleFtuePlayed');
export const markRotateFtuePlayed = marks('isRotateFtuePlayed');
export const markNormalHintFtuePlayed = marks('isNormalHintFtuePlayed');
export const markBurstHintFtuePlayed = marks('isBurstHintFtuePlayed');
export const markWindHintFtuePlayed = marks('isWindHintFtuePlayed');
export const markBonusWordFtuePlayed = marks('isBonusWordFtuePlayed');

/** Hints that cost nothing while their tutorial is on screen. */
export function freeFtueHintsToGrant(kind: GameEconomy.HintKind): number {
  const counts = (QVRuntime.getRawRuntime('ffh') ?? '2:0:0').split(':');
  return Util.safeInt(counts[GameEconomy.hintKinds.indexOf(kind)]);
}
