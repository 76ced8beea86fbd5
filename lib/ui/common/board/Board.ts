import { signal } from '@preact/signals';
import type { Point } from '../../../../platform/motion/tweens.ts';
import { Owner } from '../../../../platform/Owner.ts';
import { ViewKey } from '../../../../platform/ViewKey.ts';
import { HintAnimations } from '../../screens/gameScreen/HintAnimations.ts';
import type { BoardPuzzle } from './BoardPuzzle.ts';
import type { FlyingAnswer } from './FlyingAnswer.ts';

/** A letter of the grid. Cells are counted as the content counts them, however the grid is turned. */
export interface Cell {
  readonly letter: string;
  /** The square that takes the finger. */
  readonly key: ViewKey;
}

/** Where a hint has shown that an answer begins. */
export interface HintMark {
  word: string;
  /** Of the eight line colours. */
  color: number;
  /** How far the mark has appeared; without it, wholly. */
  opacity?: () => number;
}

/** One loaded puzzle as it is played: its letters, the finger on them, and the words on their way. */
export class Board extends Owner {
  readonly cells: readonly Cell[];
  /** The boxes of each answer's letters, and that of the whole answer, in the answer area. */
  readonly answerWordKeys: Readonly<Record<string, readonly ViewKey[]>>;
  readonly answerBlockWordKeyList: readonly ViewKey[];
  readonly hints: HintAnimations;

  /** Found answers whose letters fly, the newest last. */
  readonly flyingAnswers = signal<readonly FlyingAnswer[]>([]);
  /** By cell. */
  readonly hintMarks = signal<ReadonlyMap<number, HintMark>>(new Map());
  /** Letters that the wind has taken or faded, by cell, with their opacity. */
  readonly fadedLetters = signal<ReadonlyMap<number, () => number>>(new Map());
  /** Told when the puzzle's record has changed: found words, hints. What shows the record reads this. */
  readonly changes = signal(0);

  constructor(readonly puzzle: BoardPuzzle) {
    super();
    this.cells = puzzle.letters.map((letter, i) => ({ letter, key: new ViewKey(`grid_letter_${i}_${letter}`) }));
    this.answerWordKeys = Object.fromEntries(
      puzzle.answers.map((word) => [word, Array.from(word, () => new ViewKey())]),
    );
    this.answerBlockWordKeyList = puzzle.answers.map(() => new ViewKey());
    this.hints = new HintAnimations(this);
  }

  /** Where the middles of these cells are on the screen. */
  centersOf(cells: readonly number[]): Point[] {
    return cells.map(() => ({ x: 0, y: 0 }));
  }

  /** The answer's flight while it lasts. Whoever asks in an effect or a view follows it. */
  flightOf(word: string): FlyingAnswer | undefined {
    return this.flyingAnswers.value.find((answer) => answer.word === word);
  }

  /** Hints have shown all of an answer, which lies in these cells: it counts as swiped. */
  formWord(_cells: readonly number[]): void {}
}
