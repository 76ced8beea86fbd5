import type { AnimationController } from '../../../../platform/motion/AnimationController.ts';
import { moves } from '../../../../platform/motion/moves.ts';
import { passing } from '../../../../platform/motion/passing.ts';
import { mix, type Point } from '../../../../platform/motion/tweens.ts';
import * as Positioning from '../../../core/Positioning.ts';
import * as Util from '../../../core/Util/index.ts';
import type { Board } from './Board.ts';

/** To the right, back beyond its place, and home, in widths of the grid. */
const sway = passing({ 0: 0, 610: 0.05, 1130: 0.05, 1808: -0.02, 2260: 0 });
const fading = passing({ 0: 1, 330: 0.2 });
const growth = passing({ 0: 1, 113: 2 });

/** The wind that blows letters off the grid. */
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
    const centers = board.letters.centersOf(flying);
    this.leaves = flying.map((cell, i) => {
      const flight = flightFrom(centers[i], board);
      return { letter: board.letters.cells[cell].letter, ref: moves({ transform: () => this.transformOf(flight) }) };
    });
  }

  gridSway(): number {
    return sway(this.run.ms);
  }

  /** Of a letter on the grid. One that flies has left its place at once. */
  opacityOf(cell: number): number {
    return this.fading.includes(cell) ? fading(this.run.ms) : 0.2;
  }

  private transformOf({ from, to, turn, way }: Flight): string {
    const { ms } = this.run;
    const come = way(ms);
    return `translate(${mix(from.x, to.x, come)}px, ${mix(from.y, to.y, come)}px) scale(${growth(ms)}) rotate(${turn * come}deg)`;
  }
}

interface Flight {
  from: Point;
  to: Point;
  /** In degrees. */
  turn: number;
  /** How far it has come. */
  way: (ms: number) => number;
}

/** Out over the right edge; up or down a little, but not far beyond the grid. */
function flightFrom(from: Point, { sizes, letters }: Board): Flight {
  const px = Positioning.getValueInPixel;
  const height = px(sizes.panel);
  const top = Util.getMidPositions(letters.key).y - height / 2;
  const highest = Math.max(from.y - 0.3 * height, top - px(60));
  const lowest = Math.min(from.y + 0.3 * height, top + height + px(60));
  return {
    from,
    to: {
      x: Positioning.width.peek() + px(3 * sizes.font),
      y: mix(from.y, Math.random() < 0.5 ? highest : lowest, Math.random()),
    },
    turn: 90 * (2 * Math.random() - 1),
    way: passing({ 0: 0, [1200 + 300 * Math.random()]: 1 }),
  };
}
