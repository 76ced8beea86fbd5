import * as GameContent from '../GameContent.ts';
import { type PuzzleData, puzzleData } from '../model/PuzzleData.ts';
import { saveData, saveSoon } from './save.ts';
import * as state from './state.ts';

// Which words a puzzle holds.

function isValidWord(word: string): boolean {
  return state.answerWords.peek().includes(word);
}

/**
 * The first puzzle has none, so that its guide isn't interrupted. Undefined while the dictionary is still on its way;
 * whoever asks in an effect hears of its coming.
 */
export function isBonusWord(word: string): boolean | undefined {
  return puzzleData.currentPuzzle > 1 && GameContent.dictionary.has(word.toLowerCase());
}

export function isHiddenWord(word: string): boolean {
  return state.hiddenWordsList.peek().includes(word.toUpperCase());
}

/** Found by the player, or shown by a hint. */
export function isWordSolved(word: string): boolean {
  return isValidWord(word) && (word in puzzleData.foundWords || word in getHintedWords());
}

export function isPuzzleCompleted(): boolean {
  const found = Object.keys(puzzleData.foundWords);
  const [first] = found;
  const isOfAnotherPuzzle = first !== undefined && !isValidWord(first);
  return isOfAnotherPuzzle || found.length >= getTotalWords();
}

/** The same by the record alone, whatever is loaded: each answer of its puzzle is among the found words. */
export function areAllWordsFound(): boolean {
  const [puzzle] = Object.values(puzzleData.currGridData);
  return puzzle?.answerWords.every((word) => word in puzzleData.foundWords) ?? false;
}

export function getTotalWords(): number {
  return state.answerWords.peek().length;
}

export function getTotalFoundWords(): number {
  return Object.keys(puzzleData.foundWords).length;
}

/** How many answers and bonus words were found, as tracking tells it. */
export function getFoundWordsTracking(): string {
  return `${getTotalFoundWords()}_${puzzleData.bonusWordsFound.length}`;
}

export function getNumberOfUnsolvedWords(): number {
  return getTotalWords() - getTotalFoundWords() - Object.keys(getHintedWords()).length;
}

/** Empty when all are found or hinted. */
export function getLongestUnsolvedWord(): string {
  return Object.keys(state.awPosList.peek()).find((word) => !isWordSolved(word)) ?? '';
}

/** The only word left, if there is one only. */
export function getLastWord(): string {
  if (getNumberOfUnsolvedWords() !== 1) return '';
  return state.answerWords.peek().find((word) => !isWordSolved(word)) ?? '';
}

// What the player has found.

export function addFoundWord(word: string): void {
  puzzleData.foundWords[word] = '1';
  saveSoon();
}

export function updateCurrentLevelWisdomScore(points: number): void {
  puzzleData.currentLevelWisdomScore += points;
  saveSoon();
}

// What hints have shown.

/** By the rules of the loaded puzzle: letter by letter, or word by word. */
export function getHintedWords(): Readonly<Record<string, unknown>> {
  return state.isPuzzleEligibleForCoreLoopChanges.peek() ? puzzleData.hintsData : puzzleData.hintWordFound;
}

interface HintedLetter {
  word: string;
  /** Where it begins. */
  cell: number;
  color: number;
  /** The letter's place in the word, where hints go letter by letter. */
  letter?: number;
}

/** Notes that a hint has shown a word or one of its letters. */
export function setHintWordsFound({ word, cell, color, letter }: HintedLetter): void {
  // Saved as the player sees it; whoever needs the cell takes it from the puzzle, since the grid may have turned.
  const position = getMatrixLetterIndex(cell, state.letters.peek(), puzzleData);
  if (letter !== undefined) {
    const letters = puzzleData.hintsData[word]?.letters ?? Array.from(word, () => 0);
    letters[letter] = 1;
    puzzleData.hintsData[word] = { letters, colorIndex: color, position };
    puzzleData.lastHintRevealedIndex = state.hiddenWordsList.peek().indexOf(word);
  }
  puzzleData.hintWordFound[word] = { position, color };
  saveData();
}

export function getHintWordFoundColor(word: string): number {
  const { hintsData, hintWordFound } = puzzleData;
  const isCoreLoop = state.isPuzzleEligibleForCoreLoopChanges.peek();
  return (isCoreLoop ? hintsData[word]?.colorIndex : hintWordFound[word]?.color) ?? 0;
}

/** The player has found the word all the same. */
export function removeWordInHintWordFound(word: string): void {
  delete puzzleData.hintsData[word];
  delete puzzleData.hintWordFound[word];
  saveSoon();
}

export function incWindHintUsed(isAll: boolean): void {
  if (isAll) puzzleData.windHintsUsed = puzzleData.totalWindHintsAvailable;
  puzzleData.windHintsUsed++;
  saveData();
}

/** Where on the grid the player sees a cell of the content: it may be turned by half. */
export function getMatrixLetterIndex(
  cell: number,
  letters: readonly string[],
  { rotateMatrixAngle }: Pick<PuzzleData, 'rotateMatrixAngle'>,
): number {
  return rotateMatrixAngle === 0 ? cell : letters.length - 1 - cell;
}
