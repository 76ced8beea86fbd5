// Not built yet.
import type { AnimationController } from '../../../platform/motion/AnimationController.ts';

interface Props {
  /** Runs when the score has grown. */
  controller: AnimationController;
}

/** The tournament's points of this puzzle. */
export function WisdomLBScoreHolder(_props: Props) {
  return null;
}
