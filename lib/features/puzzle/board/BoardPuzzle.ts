import type { PuzzleData } from '../../../game/model/PuzzleData.ts';
import type { Screen } from '../../../game/screens.ts';
import type { HintedPuzzle } from '../HintLogic/index.ts';

/** The player's progress, as it is saved. */
type BoardRecord = Pick<
  PuzzleData,
  'foundWords' | 'bonusWordsFound' | 'bonusWordsFoundLevel' | 'foundWordsLinesData' | 'rotateMatrixAngle'
>;

/** What a board plays: a puzzle's content, the record of its progress, and what the words in it bring. */
export interface BoardPuzzle {
  /** The page that it is played on. */
  readonly route: Screen;
  /** Or the day's. */
  readonly isMain: boolean;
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

  /** Undefined while nobody can tell. Whoever asks in an effect hears when that has changed. */
  isBonusWord(word: string): boolean | undefined;
  /** Not while a hint plays, or the solved puzzle waits for its end. */
  canSwipe(): boolean;
  /** A line colour for a swipe from this cell. */
  pickColor(start: number): number;

  /** The name of the praise that an answer earns; asked before it counts as found. */
  praise(word: string): string | undefined;
  /** An answer is found: now it counts. Its word keeps the colour for itself. A hint may have shown how it begins. */
  found(word: string, color: number, wasHinted: boolean): void;
  isCompleted(): boolean;
  /** The last answer is found. Told again by whatever is swiped then. */
  complete(): void;

  // For players who need help.

  /** The finger has gone down on the letters, or has left them. */
  touched?(isDown: boolean): void;
  /** The only cells for a player who is being guided. */
  guidedCells?(): readonly number[] | undefined;
  /** A swipe from this cell has meant nothing; or a swipe has meant something, if only a repeat. */
  failed?(start: number): void;
  understood?(): void;
}
