import type { AnimationController } from '../../../../platform/motion/AnimationController.ts';
import { easeInOut, easeOutBack } from '../../../../platform/motion/curves.ts';
import { between } from '../../../../platform/motion/tweens.ts';

/** When the letters have reached the answer area. */
const LANDING = 580;

/** A found answer whose letters fly into the answer area. What it moves there reads it in `moves`. */
export class FlyingAnswer {
  constructor(
    readonly word: string,
    /** A second long. */
    readonly run: AnimationController,
  ) {}

  hasLanded(): boolean {
    return this.run.value > LANDING / this.run.duration;
  }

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
}
