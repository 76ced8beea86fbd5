import type { PuzzleData } from '../../../game/model/PuzzleData.ts';

/** A word that hints have shown a part of. */
export interface HintedWord {
  word: string;
  /** Where it begins. */
  cell: number;
  /** Of the eight line colours; the word keeps it. */
  color: number;
}

/** What a hint shows: the word's first letter, or the next one. */
export interface HintedLetter extends HintedWord {
  /** The letter's place in the word, where hints go letter by letter. */
  letter?: number;
  /** All cells of the word, when this was its last letter. */
  wholeWord?: readonly number[];
}

/** What hints know of a puzzle and note in its record. The main puzzle and the day's have one each. */
export interface HintedPuzzle {
  readonly record: Pick<PuzzleData, 'totalWindHintsAvailable' | 'windHintsUsed' | 'windHintDummyLetterPos'>;
  /** The cells that belong to no answer. */
  getDummies(): readonly number[];
  /** Those that aren't found yet. */
  getHintedWords(): readonly HintedWord[];
  /** Whether the grid shows where they begin. */
  showsHintsOnGrid(): boolean;
  /** Chooses the next letter and notes it as shown. Nothing when all are. */
  showNextLetter(): HintedLetter | undefined;
  incWindHintUsed(isAll: boolean): void;
  updatePuzzleCashSpent(coins: number): void;
}
