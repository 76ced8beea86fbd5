import { type ReadonlySignal, type Signal, signal } from '@preact/signals';
import type { Point } from '../../../platform/motion/tweens.ts';
import type { Owner } from '../../../platform/Owner.ts';
import { ViewKey } from '../../../platform/ViewKey.ts';
import * as Positioning from '../../core/Positioning.ts';
import * as Util from '../../core/Util/index.ts';
import { Cell } from './Cell.ts';
import { type Grid, type Line, middleOf } from './LetterMatrix.ts';
import { Swipe, type Way } from './Swipe.ts';

/** What a game says of its letters, and what it hears of the finger on them. */
interface LetterGame extends Grid {
  /** Row by row. */
  readonly letters: readonly string[];
  /** In units of the design: a letter's square, the letter itself, the width of lines. */
  readonly sizes: { readonly cell: number; readonly font: number; readonly line: number };
  /** Without it, the board stays as it is. */
  readonly turning?: Turning;
  /** Of letters on found words, if it is another one. */
  readonly foundInk?: string;
  /** Of the letters that are painted on moving lines, in degrees. */
  tilt?(): number;

  /** Of a line by its number: under the finger, and once the word is found. */
  colorsOf(color: number): { readonly swipe: string; readonly found: string };
  /** The number for a line that begins in this cell. */
  colorFrom(start: number): number;

  canSwipe(): boolean;
  /** The only cells for a player who is being guided. */
  guidedCells?(): readonly number[] | undefined;
  /** The finger has gone down on the letters, or has left them. */
  touched(isDown: boolean): void;
  /** The line has taken a letter in, or let one go. */
  spelled(line: Line, isFirst: boolean): void;
  /** The finger has lifted, and the line is gone. */
  swiped(line: Line | undefined, way: Way): void;
}

/** How the board is turned by half while its letters stay upright. */
interface Turning {
  isTurned(): boolean;
  /** These two follow the turn while it lasts. */
  degrees(): number;
  scale(): number;
}

/** The line on a found word. */
export interface FoundLine {
  start: number;
  end: number;
  cells: readonly number[];
  /** By its number. */
  color: number;
}

/** While a word has just been found. */
export interface SwellingLine {
  readonly line: FoundLine;
  readonly lineScale: ReadonlySignal<number>;
}

/** A disc behind a letter. */
export interface Mark {
  color: number;
  /** How far it has appeared; all of it, unless given. */
  opacity?: () => number;
}

/**
 * Letters under the player's finger, with the lines on them, for any game. Cells are counted as the game has them, however
 * the board is turned.
 */
export class Letters {
  readonly cells: readonly Cell[];
  /** The square of all letters. */
  readonly key = new ViewKey();
  readonly swipe = new Swipe(this);
  /** On the found words, once they are at rest. */
  readonly lines: Signal<readonly FoundLine[]> = signal([]);
  /** Those that still swell together with their letters. */
  readonly swelling: Signal<readonly SwellingLine[]> = signal([]);
  /** By cell. */
  readonly marks: Signal<ReadonlyMap<number, Mark>> = signal(new Map());
  /** Letters that are taken away or faded, by cell, with their opacity. */
  readonly faded: Signal<ReadonlyMap<number, () => number>> = signal(new Map());

  constructor(
    readonly owner: Owner,
    readonly game: LetterGame,
  ) {
    this.cells = game.letters.map((letter, i) => new Cell(letter, i));
  }

  wordOf(cells: readonly number[]): string {
    return cells.map((cell) => this.cells[cell]?.letter).join('');
  }

  /** Where the middles of these cells are on the screen. */
  centersOf(cells: readonly number[]): Point[] {
    const { rows, columns, sizes, turning } = this.game;
    const center = Util.getMidPositions(this.key);
    const side = Positioning.getValueInPixel(sizes.cell) * (turning?.isTurned() ? -1 : 1);
    return cells.map((cell) => {
      const { x, y } = middleOf(this.game, cell);
      return { x: center.x + (x - columns / 2) * side, y: center.y + (y - rows / 2) * side };
    });
  }
}
