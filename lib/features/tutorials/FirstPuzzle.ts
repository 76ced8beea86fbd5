import * as GameController from '../../game/GameController/index.ts';
import * as GameScreen from '../puzzle/gameScreen/GameScreen.ts';
import * as FtueController from './FtueController.ts';
import * as FtueV2Logic from './FtueV2Logic.ts';
import * as PuzzleSteps from './PuzzleSteps.ts';

/*
 * The first puzzle's guide. It asks the player to swipe one word. Games that were begun with an older version have another
 * first puzzle: there it asks for three words, and leaves the last one to the player.
 */

/** A word to swipe, from its first letter to its last. */
export interface GuidedWord {
  cells: readonly number[];
  /** Stressed between two bars. */
  text: string;
}

const onlyWord: GuidedWord = { cells: [8, 5, 2], text: 'Swipe to make your first word!' };

const threeWords: readonly GuidedWord[] = [
  { cells: [12, 13, 14, 15], text: "Swipe |'WORD'| to make your first word!" },
  { cells: [12, 9, 6], text: "Some words are placed diagonally! Swipe the word |'WIN'|!" },
  { cells: [6, 5, 4], text: "Words can be found in the reverse direction! Swipe |'NEW'|!" },
];

/** The line colours of the puzzle's words, by the cells at both ends. */
const colors: Readonly<Record<number, number>> = { 2: 4, 8: 4, 3: 5, 11: 5, 12: 1, 15: 1 };

/** The word that is due, unless it is found already. */
export function getGuidedWord(): GuidedWord | undefined {
  if (!PuzzleSteps.showFirstPuzzleFtue()) return;
  const { currentPuzzleFtue, foundWords } = GameController.puzzleData;
  const words = FtueV2Logic.isEligibleForFirstPuzzleFtueOpts() ? [onlyWord] : threeWords;
  const letters = GameController.letters.peek();
  const word = words[currentPuzzleFtue];
  return word && !(word.cells.map((cell) => letters[cell]).join('') in foundWords) ? word : undefined;
}

/** The colour of a line that begins in this cell, if the guide has chosen one. */
export function getLineColor(start: number): number | undefined {
  const isGuided = FtueV2Logic.isEligibleForFirstPuzzleFtueOpts() && PuzzleSteps.isFirstPuzzle();
  return isGuided ? colors[start] : undefined;
}

/** The word is swiped, or the last card read. The next step comes after the praise. */
export function endStep(): void {
  const pause = GameController.puzzleData.currentPuzzleFtue === 0 ? 2000 : 1400;
  PuzzleSteps.completePuzzleFtue();
  const isOver = !PuzzleSteps.showFirstPuzzleFtue();
  GameScreen.setAllowScreenTouch(isOver);
  if (FtueV2Logic.isEligibleForFirstPuzzleFtueOpts()) PuzzleSteps.markPuzzleFtuePlayed();
  else if (!isOver) GameScreen.gameScreenState.peek()?.after(pause, showNextStep);
}

function showNextStep(): void {
  if (FtueController.checkAndSetFtueToBeShown()) FtueController.triggerFtue('/GameScreen');
  GameScreen.setAllowScreenTouch(true);
}
