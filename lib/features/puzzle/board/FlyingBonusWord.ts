import { signal } from '@preact/signals';
import type { AnimationController } from '../../../../platform/motion/AnimationController.ts';
import { easeInOut } from '../../../../platform/motion/curves.ts';
import { between, type Point } from '../../../../platform/motion/tweens.ts';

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
    return between(this.run, 0, 660, 0, 1, easeInOut);
  }

  /** The letters grow, then shrink to nothing as they arrive. */
  letterScale(): number {
    return between(this.run, 0, 500, 1, 1.2, easeInOut) - between(this.run, 500, 660, 0, 1.2, easeInOut);
  }

  buttonScale(): number {
    return between(this.run, 500, 750, 1, 1.3, easeInOut) - between(this.run, 750, 1000, 0, 0.3, easeInOut);
  }
}
