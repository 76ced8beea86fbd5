import { batch, computed, signal } from '@preact/signals';
import type { Point } from '../../../platform/motion/tweens.ts';
import type { Touch } from '../../../platform/touch.ts';
import * as Positioning from '../../core/Positioning.ts';
import * as GameController from '../../game/GameController/index.ts';
import { type Cell, SWELLING } from './Cell.ts';
import { cellAt, type Line, lineTo } from './LetterMatrix.ts';
import type { Letters } from './Letters.ts';

/** How far the finger has gone from its press to its lift, and in how many moves. */
export interface Way {
  pixels: number;
  moves: number;
}

/** The finger on the letters. */
export class Swipe {
  /** From the first letter that the finger enters until it lifts. */
  readonly line = signal<Line | undefined>();
  /** That letter. What depends on it alone needn't be drawn at every move. */
  readonly start = computed(() => this.line.value?.cells[0]);
  /** The line's, by its number. */
  readonly color = signal(0);
  /** Of a letter's square, in pixels. */
  private side = 0;
  private way: Way = { pixels: 0, moves: 0 };

  constructor(private readonly letters: Letters) {}

  /** For the element that holds the letters and nothing else. */
  readonly handlers = {
    takesStrays: true,
    down: ({ local }: Touch) => {
      const { game } = this.letters;
      this.side = Positioning.getValueInPixel(game.sizes.cell);
      this.way = { pixels: 0, moves: 0 };
      game.touched(true);
      this.follow(local);
    },
    update: ({ delta, isPassed, local }: Touch) => {
      if (GameController.isDoubleTouch.peek() || !this.letters.game.canSwipe()) return;
      this.way.pixels += Math.hypot(delta.x, delta.y);
      if (!isPassed) this.way.moves++;
      // Only the first letter is taken where the finger has passed: the line has all those on its way.
      if (!isPassed || !this.line.peek()) this.follow(local);
    },
    // Views hear of it all at once: what is measured on the way finds the page as it was last drawn.
    end: () =>
      batch(() => {
        const line = this.line.peek();
        this.clear();
        this.letters.game.touched(false);
        this.letters.game.swiped(line, this.way);
      }),
    removed: () => this.clear(),
  };

  /** At once: browsers tell of a finger when they are about to draw. */
  private follow(finger: Point): void {
    const { game } = this.letters;
    const place = { x: finger.x / this.side, y: finger.y / this.side };
    const old = this.line.peek();
    const start = this.start.peek() ?? cellAt(game, place);
    if (start === undefined) return;
    const guided = game.guidedCells?.();
    const line = lineTo(game, start, place, guided && ((cell) => guided.includes(start) && guided.includes(cell)));
    batch(() => {
      if (!old) this.color.value = game.colorFrom(start);
      this.line.value = line;
      if (old?.cells.length === line.cells.length && old.cells.at(-1) === line.cells.at(-1)) return;
      this.mark(old?.cells ?? [], line.cells);
      game.spelled(line, !old);
    });
  }

  private clear(): void {
    const { cells } = this.letters;
    const newest = this.line.peek()?.cells.at(-1);
    for (const { selection } of cells) selection.value = '';
    if (newest !== undefined) this.leave(cells[newest]);
    this.line.value = undefined;
  }

  private mark(old: readonly number[], cells: readonly number[]): void {
    const letters = this.letters.cells;
    for (const cell of cells) letters[cell].selection.value = cell === cells.at(-1) ? 'newest' : 'selected';
    for (const cell of old) if (!cells.includes(cell)) this.leave(letters[cell]);
  }

  private leave({ selection }: Cell): void {
    selection.value = 'left';
    this.letters.owner.after(SWELLING, () => {
      if (selection.peek() === 'left') selection.value = '';
    });
  }
}
