import { signal } from '@preact/signals';
import type { AnimationController } from '../../../../platform/motion/AnimationController.ts';
import { passing } from '../../../../platform/motion/passing.ts';
import type { Point } from '../../../../platform/motion/tweens.ts';

const way = passing({ 0: 0, 660: 1 });
/** They grow, then shrink to nothing as they arrive. */
const letters = passing({ 0: 1, 500: 1.2, 660: 0 });
const button = passing({ 500: 1, 750: 1.3, 1000: 1 });

/** A bonus word whose letters fly into the button that collects them. */
export class FlyingBonusWord {
  readonly hasStars = signal(false);

  constructor(
    readonly word: string,
    /** A second long. */
    readonly run: AnimationController,
    readonly from: readonly Point[],
    /** The middle of the button. */
    readonly to: Point,
  ) {}

  way(): number {
    return way(this.run.ms);
  }

  letterScale(): number {
    return letters(this.run.ms);
  }

  buttonScale(): number {
    return button(this.run.ms);
  }
}
