// Not built yet.
import type { AnimationController } from '../../../platform/motion/AnimationController.ts';
import type { ViewKey } from '../../../platform/ViewKey.ts';

interface Props {
  /** Where the wheels fly to. */
  wheelKey: ViewKey;
  /** Runs when one has arrived. */
  controller: AnimationController;
}

/** The wheels of this puzzle. */
export function RiverRaceScoreHolder(_props: Props) {
  return null;
}
