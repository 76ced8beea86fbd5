import { computed, signal } from '@preact/signals';
import type { AnimationController } from '../../../../platform/motion/AnimationController.ts';
import { passing } from '../../../../platform/motion/passing.ts';
import { mix, type Point } from '../../../../platform/motion/tweens.ts';
import type { Owner } from '../../../../platform/Owner.ts';
import * as Positioning from '../../../core/Positioning.ts';
import * as SoundController from '../../../game/SoundController.ts';
import { middleOf } from '../../../widgets/letters/LetterMatrix.ts';
import { Letters, type SwellingLine } from '../../../widgets/letters/Letters.ts';
import { swelling } from '../common/FormedWord.ts';
import type { Picking } from '../common/LetterPicker.ts';
import type { Verdict } from './Round.ts';

/** By how many rows there are at most. */
const sizes = [
  { most: 6, line: 165, font: 125 },
  { most: 7, line: 150, font: 110 },
  { most: 8, line: 140, font: 100 },
  { most: Number.POSITIVE_INFINITY, line: 130, font: 90 },
];

/** Of the words' lines, which have them in turn. */
const colors = [
  [255, 137, 0],
  [89, 144, 248],
  [54, 201, 128],
  [233, 48, 248],
  [232, 79, 82],
];

/** The colour on the white board, so strong. */
function on(color: readonly number[], strength: number): string {
  return `rgb(${color.map((value) => Math.round(mix(255, value, strength)))})`;
}

/** To one side and back, in degrees. */
const wobbling = passing({ 0: 0, 40: 10, 80: 0 });
const WOBBLE = 360;

/** A square of letters with words in straight lines. They are swiped as in the game's own puzzles. */
export class SearchGrid {
  readonly side = 1370;
  readonly letters: readonly string[];
  readonly board: Letters;
  /** The letter at which a hand points that shows how to play. */
  readonly hand = signal<number | undefined>();
  private readonly cell: number;
  private readonly rows: number;
  private readonly wobble: AnimationController;
  /** How many are found. */
  private words = 0;

  constructor(
    private readonly owner: Owner,
    letters: readonly string[],
    { touched, picked }: Picking,
  ) {
    const rows = Math.floor(Math.sqrt(letters.length));
    const { font, line } = sizes.find(({ most }) => rows <= most) ?? sizes[0];
    this.rows = rows;
    this.letters = letters.slice(0, rows * rows);
    // As much is free around the letters as between them.
    this.cell = (this.side + font + 20) / (rows + 1);
    this.wobble = owner.controller(WOBBLE, { value: 1 });
    this.board = new Letters(owner, {
      letters: this.letters,
      rows,
      columns: rows,
      sizes: { cell: this.cell, font, line },
      foundInk: '#fff',
      tilt: () => this.tilt(),
      colorsOf(word) {
        const color = colors[word % colors.length] ?? colors[0];
        return { swipe: on(color, 0.75), found: on(color, 0.5) };
      },
      colorFrom: () => this.words,
      canSwipe: () => true,
      touched: (isDown) => void (isDown && touched?.()),
      spelled: ({ cells }) => SoundController.playWordFormedLetterSound(cells.length),
      swiped: (line) => picked(this.board.wordOf(line?.cells ?? []), line?.cells ?? []),
    });
  }

  settle(cells: readonly number[], is: Verdict): void {
    if (is === 'found') this.keep(cells);
    if (is === 'wrong') this.refuse(cells);
  }

  private keep(cells: readonly number[]): void {
    const run = this.owner.controller(300);
    const shown = this.lay(cells, () => swelling(run.ms));
    this.words += 1;
    run.forward();
    this.owner.after(300, () => {
      this.board.lines.value = [...this.board.lines.peek(), shown.line];
    });
    // What is painted goes when the line on the page is surely on the screen.
    this.owner.after(400, () => this.lift(shown));
  }

  /** The letters shake their heads. */
  private refuse(cells: readonly number[]): void {
    const shown = this.lay(cells);
    this.wobble.forward(0);
    this.owner.after(WOBBLE, () => this.lift(shown));
  }

  /** Lays a line on letters without a finger, and lets a hand point at the last of them. */
  show(cells: readonly number[]): void {
    this.board.swelling.value = [];
    if (cells.length > 0) this.lay(cells);
    this.hand.value = cells.at(-1);
  }

  /** Takes away what the finger has, too. */
  reset(): void {
    this.board.swipe.handlers.removed();
    this.show([]);
  }

  /** Around the letters' middle, in pixels. */
  placeOf(cell: number): Point {
    const { x, y } = middleOf({ rows: this.rows, columns: this.rows }, cell);
    const side = Positioning.getValueInPixel(this.cell);
    return { x: (x - this.rows / 2) * side, y: (y - this.rows / 2) * side };
  }

  private lay(cells: readonly number[], scale = () => 1): SwellingLine {
    const line = { start: cells[0] ?? 0, end: cells.at(-1) ?? 0, cells, color: this.words };
    const shown = { line, lineScale: computed(scale) };
    this.board.swelling.value = [...this.board.swelling.peek(), shown];
    return shown;
  }

  private lift(shown: SwellingLine): void {
    this.board.swelling.value = this.board.swelling.peek().filter((other) => other !== shown);
  }

  /** Five times, to the other side each time. */
  private tilt(): number {
    const { ms } = this.wobble;
    return ms < WOBBLE ? (Math.floor(ms / 80) % 2 === 0 ? 1 : -1) * wobbling(ms % 80) : 0;
  }
}
