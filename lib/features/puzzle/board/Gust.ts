import type { AnimationController } from '../../../../platform/motion/AnimationController.ts';
import { easeInOut } from '../../../../platform/motion/curves.ts';
import { moves } from '../../../../platform/motion/moves.ts';
import { between, mix, type Point } from '../../../../platform/motion/tweens.ts';
import * as Positioning from '../../../core/Positioning.ts';
import * as Util from '../../../core/Util/index.ts';
import type { Board } from './Board.ts';

/** The wind that blows letters off the grid. Times are in ms. */
export class Gust {
  /** The letters that fly away. */
  readonly leaves;
  private readonly run: AnimationController;

  constructor(
    board: Board,
    flying: readonly number[],
    private readonly fading: readonly number[],
  ) {
    this.run = board.controller(2260);
    this.run.forward();
    const centers = board.centersOf(flying);
    this.leaves = flying.map((cell, i) => {
      const flight = flightFrom(centers[i], board);
      return { letter: board.cells[cell].letter, ref: moves({ transform: () => this.transformOf(flight) }) };
    });
  }

  /** To the right, back beyond its place, and home, in widths of the grid. */
  gridSway(): number {
    return (
      between(this.run, 0, 610, 0, 0.05, easeInOut) -
      between(this.run, 1130, 1808, 0, 0.07, easeInOut) +
      between(this.run, 1808, 2260, 0, 0.02, easeInOut)
    );
  }

  /** Of a letter on the grid. One that flies has left its place at once. */
  opacityOf(cell: number): number {
    return this.fading.includes(cell) ? between(this.run, 0, 330, 1, 0.2, easeInOut) : 0.2;
  }

  private transformOf({ from, to, turn, duration }: Flight): string {
    const way = between(this.run, 0, duration, 0, 1, easeInOut);
    const scale = between(this.run, 0, 113, 1, 2, easeInOut);
    return `translate(${mix(from.x, to.x, way)}px, ${mix(from.y, to.y, way)}px) scale(${scale}) rotate(${turn * way}deg)`;
  }
}

interface Flight {
  from: Point;
  to: Point;
  /** In degrees. */
  turn: number;
  duration: number;
}

/** Out over the right edge; up or down a little, but not far beyond the grid. */
function flightFrom(from: Point, { sizes, lettersKey }: Board): Flight {
  const px = Positioning.getValueInPixel;
  const height = px(sizes.panel);
  const top = Util.getMidPositions(lettersKey).y - height / 2;
  const highest = Math.max(from.y - 0.3 * height, top - px(60));
  const lowest = Math.min(from.y + 0.3 * height, top + height + px(60));
  return {
    from,
    to: {
      x: Positioning.width.peek() + px(3 * sizes.font),
      y: mix(from.y, Math.random() < 0.5 ? highest : lowest, Math.random()),
    },
    turn: 90 * (2 * Math.random() - 1),
    duration: 1200 + 300 * Math.random(),
  };
}
