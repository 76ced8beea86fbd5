import { computed, signal } from '@preact/signals';
import type { AnimationController } from '../../../../platform/motion/AnimationController.ts';
import { easeOutBack } from '../../../../platform/motion/curves.ts';
import { passing } from '../../../../platform/motion/passing.ts';
import type { Point } from '../../../../platform/motion/tweens.ts';

/** When the letters have reached the answer area. */
export const LANDING = 580;

const answer = passing({ [LANDING]: 1, 790: 1.5, 1000: 1 });
/** They spring up. */
const boxes = passing({ [LANDING]: 0, 1000: 1 }, easeOutBack);
/** Line, letters and label swell for a moment. */
const line = passing({ 0: 1, 330: 1.25, 660: 1 });
const label = passing({ 330: 1, 600: 0 });
const way = passing({ 0: 0, [LANDING]: 1 });
const letters = passing({ 500: 1, [LANDING]: 0 });

/** A found answer whose letters fly into the answer area. What it moves there reads it in `moves`. */
export class FlyingAnswer {
  /** Stars burst where the letters have landed. */
  readonly hasStars = signal(false);
  /** Where each letter leaves the grid, and its box in the answer area. Measured when they take off. */
  from: readonly Point[] = [];
  to: readonly Point[] = [];
  /** Of the letters there, in pixels. */
  fontSize = 0;

  constructor(
    readonly word: string,
    /** A second long. */
    readonly run: AnimationController,
    /** A hint had shown how it begins. */
    readonly wasHinted: boolean,
  ) {}

  /** The answer stands there in full until its letters land; then it is done with. */
  answerOpacity(): number {
    return this.run.ms < LANDING ? 1 : 0.2;
  }

  answerScale(): number {
    return answer(this.run.ms);
  }

  boxScale(): number {
    return boxes(this.run.ms);
  }

  /** All letters read it, and it is worked out once in each frame. */
  readonly lineScale = computed(() => line(this.run.ms));

  labelOpacity(): number {
    return label(this.run.ms);
  }

  /** How far the letters have come. */
  readonly way = computed(() => way(this.run.ms));

  letterOpacity(): number {
    return letters(this.run.ms);
  }
}
