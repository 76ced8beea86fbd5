import type { AnimationController } from '../../../../platform/motion/AnimationController.ts';
import { passing } from '../../../../platform/motion/passing.ts';
import { mix, type Point } from '../../../../platform/motion/tweens.ts';
import { inkOf } from '../../../widgets/letters/ink.ts';
import type { FlyingLetter } from './FlyingAnswer.ts';

const ARRIVAL = 660;
const way = passing({ 0: 0, [ARRIVAL]: 1 });
/** They grow, then shrink to nothing as they arrive. */
const letters = passing({ 0: 1, 500: 1.2, [ARRIVAL]: 0 });
const swelling = passing({ 500: 1, 750: 1.3, 1000: 1 });

/** A bonus word whose letters fly into the button that collects them. */
export class FlyingBonusWord {
  constructor(
    readonly word: string,
    /** A second long. */
    readonly run: AnimationController,
    private readonly from: readonly Point[],
    /** The middle of the button. */
    private readonly button: Point,
  ) {}

  /** On their way. */
  letters(): FlyingLetter[] {
    const { run, word, from, button } = this;
    if (run.ms >= ARRIVAL) return [];
    const come = way(run.ms);
    return from.map((start, i) => ({
      letter: word[i],
      middle: { x: mix(start.x, button.x, come), y: mix(start.y, button.y, come) },
      size: letters(run.ms),
      color: inkOf(),
    }));
  }

  buttonScale(): number {
    return swelling(this.run.ms);
  }
}
