import type { PuzzleData } from '../../../game/model/PuzzleData.ts';
import type { Screen } from '../../../game/screens.ts';
import type { HintedPuzzle } from '../HintLogic/index.ts';

/** The player's progress, as it is saved. */
export type BoardRecord = Pick<
  PuzzleData,
  'foundWords' | 'bonusWordsFound' | 'bonusWordsFoundLevel' | 'foundWordsLinesData' | 'rotateMatrixAngle'
>;

/** What a board plays: a puzzle's content, the record of its progress, and what the words in it bring. */
export interface BoardPuzzle {
  /** On which it is played. */
  readonly route: Screen;
  /** Row by row. */
  readonly letters: readonly string[];
  readonly rows: number;
  readonly columns: number;
  readonly answers: readonly string[];
  /** Played by the core-loop rules: letter boxes, and hints letter by letter. */
  readonly isCoreLoop: boolean;
  /** The board adds to it and saves it. */
  readonly record: BoardRecord;
  readonly hints: HintedPuzzle;

  isCompleted(): boolean;
  /** Undefined while nobody can tell. Whoever asks in an effect hears when that has changed. */
  isBonusWord(word: string): boolean | undefined;
  /** Not while a hint plays, or the solved puzzle waits for its end. */
  canSwipe(): boolean;
  /** The finger has gone down on the letters, or has left them. */
  touched(isDown: boolean): void;
  /** The only cells for a player who is being guided. */
  guidedCells(): readonly number[] | undefined;
  /** A line colour for a swipe from this cell. */
  pickColor(start: number): number;

  /** The name of the praise that an answer earns; asked before it counts as found. */
  praise(word: string): string | undefined;
  /** An answer is found: now it counts. Its word keeps the colour for itself. A hint may have shown how it begins. */
  found(word: string, color: number, wasHinted: boolean): void;
  /** A swipe from this cell has meant nothing; or a swipe has meant something, if only a repeat. */
  failed(start: number): void;
  understood(): void;
  /** Every swipe of more than two letters ends here. */
  checked(): void;
  /** For rows about how the swipes are read. */
  trackRuntime(action: string, word: string, swipe: string): void;
}
