import * as GameController from '../../../game/GameController/index.ts';
import type { HintedLetter, HintedPuzzle, HintedWord } from '../../puzzle/HintLogic/index.ts';
import * as DailyChallengeContent from '../DailyChallengeContent.ts';
import * as DailyChallengeController from '../DailyChallengeController/index.ts';
import { dcPuzzleData } from '../DailyChallengePuzzleData.ts';

/** What hints know of the day's puzzle. */
export function getDailyPuzzle(): HintedPuzzle {
  return {
    record: dcPuzzleData,
    getDummies: () => DailyChallengeContent.puzzle.peek().dlPos,
    getHintedWords,
    showsHintsOnGrid: () => true,
    showNextLetter,
    incWindHintUsed,
    updatePuzzleCashSpent: DailyChallengeController.updatePuzzleCashSpent,
  };
}

function getHintedWords(): HintedWord[] {
  const { awPosList } = DailyChallengeContent.puzzle.peek();
  return Object.entries(dcPuzzleData.hintWordFound).map(([word, { color }]) => ({
    word,
    cell: awPosList[word] ?? 0,
    color,
  }));
}

/** The longest word that is neither found nor hinted. */
function showNextLetter(): HintedLetter | undefined {
  const { answerWords, awPosList, letters } = DailyChallengeContent.puzzle.peek();
  const { foundWords, hintWordFound } = dcPuzzleData;
  const word = answerWords.find((answer) => !(answer in foundWords) && !(answer in hintWordFound));
  if (word === undefined) return;
  const cell = awPosList[word] ?? 0;
  const color = GameController.takeLineColor(dcPuzzleData);
  const position = GameController.getMatrixLetterIndex(cell, letters, dcPuzzleData);
  hintWordFound[word] = { position, color, isShown: true };
  return { word, cell, color };
}

function incWindHintUsed(isAll: boolean): void {
  const { totalWindHintsAvailable: total, windHintsUsed: used } = dcPuzzleData;
  dcPuzzleData.windHintsUsed = isAll ? total : used + 1;
}
