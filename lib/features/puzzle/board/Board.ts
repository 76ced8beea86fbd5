import { computed, type ReadonlySignal, type Signal, signal } from '@preact/signals';
import type { Point } from '../../../../platform/motion/tweens.ts';
import { Owner } from '../../../../platform/Owner.ts';
import { ViewKey } from '../../../../platform/ViewKey.ts';
import * as Positioning from '../../../core/Positioning.ts';
import * as Util from '../../../core/Util/index.ts';
import type { BoardPuzzle } from './BoardPuzzle.ts';
import { BonusMeter } from './BonusMeter.ts';
import { Cell } from './Cell.ts';
import type { FlyingAnswer } from './FlyingAnswer.ts';
import type { FlyingBonusWord } from './FlyingBonusWord.ts';
import { HalfTurn } from './HalfTurn.ts';
import { HintAnimations } from './HintAnimations.ts';
import { middleOf } from './LetterMatrix.ts';
import { StarBursts } from './StarBursts.ts';
import { Swipe } from './Swipe.ts';
import { sizesOf } from './sizes.ts';
import { WordLabel } from './WordLabel.ts';

/** Where a hint has shown that an answer begins. */
export interface HintMark {
  word: string;
  /** Of the eight line colours. */
  color: number;
  /** How far the mark has appeared; all of it, unless given. Even at 0, a line from there takes its colour. */
  opacity?: () => number;
}

/** The line on a found word. */
export interface FoundLine {
  start: number;
  end: number;
  cells: readonly number[];
  color: number;
}

/**
 * One loaded puzzle as it is played: its letters, the finger on them, and the words on their way. Cells are counted as
 * the content counts them, however the grid is turned.
 */
export class Board extends Owner {
  readonly sizes;
  readonly cells: readonly Cell[];
  /** The grid with its panel. */
  readonly letterMatrixKey = new ViewKey('lm_key');
  /** The square of all letters. */
  readonly lettersKey = new ViewKey();
  /** The boxes of each answer's letters, and that of the whole answer, in the answer area. */
  readonly answerWordKeys: Readonly<Record<string, readonly ViewKey[]>>;
  readonly answerBlockWordKeyList: readonly ViewKey[];
  /** The wheel beside an answer that brings one. */
  readonly riverRaceWheelKeys: Readonly<Record<string, ViewKey>>;

  readonly hints: HintAnimations;
  readonly swipe = new Swipe(this);
  readonly label = new WordLabel(this);
  readonly halfTurn: HalfTurn;
  readonly bonusMeter: BonusMeter;

  /** On the found words, once they are at rest. */
  readonly lines: Signal<readonly FoundLine[]>;
  /** The answers whose lines still swell. */
  readonly swelling = signal<readonly FlyingAnswer[]>([]);
  /** By cell. */
  readonly hintMarks = signal<ReadonlyMap<number, HintMark>>(new Map());
  /** Letters that the wind has taken or faded, by cell, with their opacity. */
  readonly fadedLetters = signal<ReadonlyMap<number, () => number>>(new Map());
  /** The newest last. */
  readonly flyingAnswers = signal<readonly FlyingAnswer[]>([]);
  readonly flyingBonusWords = signal<readonly FlyingBonusWord[]>([]);
  readonly stars = new StarBursts();
  /** The praise that plays. */
  readonly praise = signal<string | undefined>();
  /** Also while it is about to. */
  isPraising = false;
  /** Told when the puzzle's record has changed: found words, hints. What shows the record reads this. */
  readonly changes = signal(0);
  private readonly flights: Readonly<Record<string, ReadonlySignal<FlyingAnswer | undefined>>>;

  constructor(readonly puzzle: BoardPuzzle) {
    super();
    const { letters, rows, columns, answers, record } = puzzle;
    this.sizes = sizesOf(rows, columns);
    this.cells = letters.map((letter, i) => new Cell(letter, i));
    this.answerWordKeys = Object.fromEntries(answers.map((word) => [word, Array.from(word, () => new ViewKey())]));
    this.answerBlockWordKeyList = answers.map(() => new ViewKey());
    this.riverRaceWheelKeys = Object.fromEntries(answers.map((word) => [word, new ViewKey()]));
    this.flights = Object.fromEntries(
      answers.map((word) => [word, computed(() => this.flyingAnswers.value.find((answer) => answer.word === word))]),
    );
    this.lines = signal([...record.foundWordsLinesData]);
    this.halfTurn = new HalfTurn(this);
    this.bonusMeter = new BonusMeter(this);
    this.hints = new HintAnimations(this);
  }

  wordOf(cells: readonly number[]): string {
    return cells.map((cell) => this.cells[cell]?.letter).join('');
  }

  /** Where the middles of these cells are on the screen. */
  centersOf(cells: readonly number[]): Point[] {
    const { rows, columns } = this.puzzle;
    const center = Util.getMidPositions(this.lettersKey);
    const side = Positioning.getValueInPixel(this.sizes.cell) * (this.halfTurn.isTurned() ? -1 : 1);
    return cells.map((cell) => {
      const { x, y } = middleOf(this.puzzle, cell);
      return { x: center.x + (x - columns / 2) * side, y: center.y + (y - rows / 2) * side };
    });
  }

  /** What a line that begins in this cell looks like: an answer keeps the colour that a hint has given it. */
  colorFrom(start: number): number {
    return this.hintMarks.peek().get(start)?.color ?? this.puzzle.pickColor(start);
  }

  /** The answer's flight while it lasts. Whoever asks in an effect or a view follows it. */
  flightOf(word: string): FlyingAnswer | undefined {
    return this.flights[word]?.value;
  }
}
