import { batch, computed, signal } from '@preact/signals';
import type { Point } from '../../../../platform/motion/tweens.ts';
import type { Touch } from '../../../../platform/touch.ts';
import * as Positioning from '../../../core/Positioning.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as SoundController from '../../../game/SoundController.ts';
import * as BasePopup from '../../../widgets/popups/BasePopup.ts';
import type { Board } from './Board.ts';
import { type Cell, SWELLING } from './Cell.ts';
import { cellAt, type Line, lineTo } from './LetterMatrix.ts';
import { settle } from './outcomes.ts';

/** What is known of a swipe when the finger lifts. */
export interface SwipeEnd {
  cells: readonly number[];
  direction: number;
  /** Pixels for each move, with one decimal; "NaN" after a tap. */
  speed: string;
  /** All pixels and moves, as the tracking wants them. */
  summary: string;
}

/** The finger on the letters. */
export class Swipe {
  /** From the first letter that the finger enters until it lifts. */
  readonly line = signal<Line | undefined>();
  /** That letter. What depends on it alone needn't be drawn at every move. */
  readonly start = computed(() => this.line.value?.cells[0]);
  /** Of the eight line colours. */
  readonly color = signal(0);
  /** Of a letter's square, in pixels. */
  private side = 0;
  private pixels = 0;
  private moves = 0;

  constructor(private readonly board: Board) {}

  /** For the element that holds the letters and nothing else. */
  readonly handlers = {
    down: ({ local }: Touch) => {
      this.side = Positioning.getValueInPixel(this.board.sizes.cell);
      this.pixels = 0;
      this.moves = 0;
      GameController.setLastGameActionTime();
      this.board.puzzle.touched?.(true);
      this.follow(local);
    },
    update: ({ delta, isPassed, local }: Touch) => {
      if (GameController.isDoubleTouch.peek() || !this.board.puzzle.canSwipe()) return;
      this.pixels += Math.hypot(delta.x, delta.y);
      if (!isPassed) this.moves++;
      // Only the first letter is taken where the finger has passed: the line has all those on its way.
      if (!isPassed || !this.line.peek()) this.follow(local);
    },
    // Views hear of it all at once: what is measured on the way finds the page as it was last drawn.
    end: () =>
      batch(() => {
        const line = this.line.peek();
        this.clear();
        GameController.setLastGameActionTime();
        this.board.puzzle.touched?.(false);
        settle(this.board, {
          cells: BasePopup.getIsAnyPopupOpen() ? [] : (line?.cells ?? []),
          direction: line?.direction ?? 0,
          speed: (this.pixels / this.moves).toFixed(1),
          summary: `${this.pixels.toFixed(1)}_${this.moves}`,
        });
      }),
    removed: () => this.clear(),
  };

  /** At once: browsers tell of a finger when they are about to draw. */
  private follow(finger: Point): void {
    const { puzzle } = this.board;
    const place = { x: finger.x / this.side, y: finger.y / this.side };
    const old = this.line.peek();
    const start = this.start.peek() ?? cellAt(puzzle, place);
    if (start === undefined) return;
    const guided = puzzle.guidedCells?.();
    const line = lineTo(puzzle, start, place, guided && ((cell) => guided.includes(start) && guided.includes(cell)));
    batch(() => {
      if (!old) this.color.value = this.board.colorFrom(start);
      this.line.value = line;
      if (old?.cells.length === line.cells.length && old.cells.at(-1) === line.cells.at(-1)) return;
      this.mark(old?.cells ?? [], line.cells);
      if (old) this.spell();
      // The line alone answers the touch: together they would take a slow phone another frame.
      else this.board.onceShown(() => this.spell());
      SoundController.playWordFormedLetterSound(line.cells.length);
    });
  }

  private spell(): void {
    const line = this.line.peek();
    if (line) this.board.label.show(this.board.wordOf(line.cells), this.color.peek());
  }

  private clear(): void {
    const { cells } = this.board;
    const newest = this.line.peek()?.cells.at(-1);
    for (const { selection } of cells) selection.value = '';
    if (newest !== undefined) this.leave(cells[newest]);
    this.line.value = undefined;
  }

  private mark(old: readonly number[], cells: readonly number[]): void {
    const letters = this.board.cells;
    for (const cell of cells) letters[cell].selection.value = cell === cells.at(-1) ? 'newest' : 'selected';
    for (const cell of old) if (!cells.includes(cell)) this.leave(letters[cell]);
  }

  private leave({ selection }: Cell): void {
    selection.value = 'left';
    this.board.after(SWELLING, () => {
      if (selection.peek() === 'left') selection.value = '';
    });
  }
}
