import * as QVRuntime from '../../core/experiments/QVRuntime.ts';
import * as GameEconomy from '../../core/GameEconomy/index.ts';
import * as Util from '../../core/Util/index.ts';
import * as GameController from '../../game/GameController/index.ts';

/* When each step of the puzzle screen's tutorial may show. */

export function isFirstPuzzle(): boolean {
  return GameController.puzzleData.currentPuzzle === 1;
}

export function showFirstPuzzleFtue(): boolean {
  const steps = GameController.puzzleData.isEligibleForFirstPuzzleFtueOpts ? 1 : 4;
  return (
    isFirstPuzzle() &&
    !GameController.puzzleData.isPuzzleFtuePlayed &&
    GameController.puzzleData.currentPuzzleFtue < steps
  );
}

export function showNormalHintFtue(): boolean {
  return (
    GameController.puzzleData.currentPuzzle === 4 &&
    !GameController.puzzleData.isNormalHintFtuePlayed &&
    GameController.getTotalFoundWords() === 0
  );
}

export function showBurstHintFtue(): boolean {
  const isDue =
    GameController.puzzleData.currentPuzzle === GameController.getBurstHintEligibilityPuzzle() &&
    !GameController.puzzleData.isBurstHintFtuePlayed;
  return isDue && GameController.getTotalFoundWords() === 0 && !isAnyHintUsedInPuzzle();
}

export function showBonusWordFtue(): boolean {
  return GameController.puzzleData.bonusWordsFound.length > 0 && !GameController.puzzleData.isBonusWordFtuePlayed;
}

function isAnyHintUsedInPuzzle(): boolean {
  return Object.keys(GameController.getHintedWords()).length > 0;
}

export function completePuzzleFtue(): void {
  GameController.puzzleData.currentPuzzleFtue++;
  GameController.saveData();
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
    GameController.puzzleData[flag] = true;
    GameController.saveData();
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
