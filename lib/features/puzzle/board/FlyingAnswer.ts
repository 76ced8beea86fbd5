import { computed, signal } from '@preact/signals';
import type { AnimationController } from '../../../../platform/motion/AnimationController.ts';
import { easeInOut, easeOutBack } from '../../../../platform/motion/curves.ts';
import { between, type Point } from '../../../../platform/motion/tweens.ts';

/** When the letters have reached the answer area. */
export const LANDING = 580;

/** A found answer whose letters fly into the answer area. What it moves there reads it in `moves`. */
export class FlyingAnswer {
  /** Stars burst where the letters have landed. */
  readonly hasStars = signal(false);

  constructor(
    readonly word: string,
    /** A second long. */
    readonly run: AnimationController,
    /** Where each letter leaves the grid, and its box in the answer area. */
    readonly from: readonly Point[],
    readonly to: readonly Point[],
    /** Of the letters there, in pixels. */
    readonly fontSize: number,
    /** A hint had shown how it begins. */
    readonly wasHinted: boolean,
  ) {}

  /** The answer stands there in full until its letters land; then it is done with. */
  answerOpacity(): number {
    return between(this.run, LANDING, LANDING, 1, 0.2);
  }

  answerScale(): number {
    return between(this.run, LANDING, 790, 1, 1.5, easeInOut) - between(this.run, 790, 1000, 0, 0.5, easeInOut);
  }

  /** Of letter boxes: they spring up. */
  boxScale(): number {
    return between(this.run, LANDING, 1000, 0, 1, easeOutBack);
  }

  /** Line, letters and label swell for a moment. All letters read it: once in each frame is enough to reckon it. */
  readonly lineScale = computed(
    () => between(this.run, 0, 330, 1, 1.25, easeInOut) - between(this.run, 330, 660, 0, 0.25, easeInOut),
  );

  labelOpacity(): number {
    return between(this.run, 330, 600, 1, 0, easeInOut);
  }

  /** How far the letters have come. */
  readonly way = computed(() => between(this.run, 0, LANDING, 0, 1, easeInOut));

  letterOpacity(): number {
    return between(this.run, 500, LANDING, 1, 0, easeInOut);
  }
}
