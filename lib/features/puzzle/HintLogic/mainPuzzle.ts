import * as GameController from '../../../game/GameController/index.ts';
import { cellsFrom } from '../../../widgets/letters/LetterMatrix.ts';
import type { HintedLetter, HintedPuzzle, HintedWord } from './HintedPuzzle.ts';

type Choice = Pick<HintedLetter, 'word' | 'letter'>;

export function getMainPuzzle(): HintedPuzzle {
  const { incWindHintUsed, updatePuzzleCashSpent } = GameController;
  return {
    record: GameController.puzzleData,
    getDummies: () => GameController.dlPos.peek(),
    getHintedWords,
    showsHintsOnGrid: () => !isCoreLoop() || GameController.showHintOnPuzzleGrid.peek(),
    showNextLetter,
    incWindHintUsed,
    updatePuzzleCashSpent,
  };
}

function isCoreLoop(): boolean {
  return GameController.isPuzzleEligibleForCoreLoopChanges.peek();
}

function getHintedWords(): HintedWord[] {
  return Object.keys(GameController.getHintedWords()).map((word) => ({
    word,
    cell: firstCellOf(word),
    color: GameController.getHintWordFoundColor(word),
  }));
}

/** The cells of each word that hints have shown letter by letter to its end, and that doesn't count as found yet. */
export function getWholeWords(): (readonly number[])[] {
  if (!isCoreLoop()) return [];
  const { foundWords, hintsData } = GameController.puzzleData;
  return Object.keys(hintsData)
    .filter((word) => !(word in foundWords) && hintsData[word]?.letters.every(Boolean))
    .map(cellsOf)
    .filter((cells) => cells !== undefined);
}

function showNextLetter(): HintedLetter | undefined {
  const choice = isCoreLoop() ? chooseLetter() : chooseWord();
  if (!choice) return;
  const { word, letter } = choice;
  const shown = {
    ...choice,
    cell: firstCellOf(word),
    color:
      word in GameController.getHintedWords()
        ? GameController.getHintWordFoundColor(word)
        : GameController.takeLineColor(),
    wholeWord: letter === word.length - 1 ? cellsOf(word) : undefined,
  };
  GameController.setHintWordsFound(shown);
  return shown;
}

function chooseWord(): Choice | undefined {
  const word = GameController.getLongestUnsolvedWord();
  return word ? { word } : undefined;
}

/** The words take turns: first comes the one after that which had the last letter. */
function chooseLetter(): Choice | undefined {
  const { foundWords, hintsData, lastHintRevealedIndex } = GameController.puzzleData;
  const words = GameController.hiddenWordsList.peek();
  const next = lastHintRevealedIndex + 1;
  return [...words.slice(next), ...words.slice(0, next)]
    .filter((word) => !(word in foundWords))
    .map((word) => ({ word, letter: hintsData[word]?.letters.indexOf(0) ?? 0 }))
    .find(({ letter }) => letter !== -1);
}

function firstCellOf(word: string): number {
  return GameController.awPosList.peek()[word] ?? 0;
}

function cellsOf(word: string): number[] | undefined {
  const grid = { rows: GameController.rows.peek(), columns: GameController.cols.peek() };
  return cellsFrom(grid, firstCellOf(word), GameController.awDirectionList.peek()[word] ?? 0, word.length);
}
