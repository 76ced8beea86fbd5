import { passing } from '../../../../platform/motion/passing.ts';
import type { Owner } from '../../../../platform/Owner.ts';

const wordPulse = passing({ 0: 1, 250: 1.2, 500: 1.1, 750: 1.3, 1000: 1 });
const hintPulse = passing({ 0: 1, 250: 1.15, 500: 1.1, 750: 1.3, 1000: 1 });

/** What draws the player's eye, or counts, on the main puzzle's screen. */
export class GameScreenAnimations {
  readonly wordNudgeAnimationController;
  readonly hintNudgeAnimationController;
  readonly wisdomScoreHolderAnimationController;
  readonly riverRaceScoreHolderAnimationController;

  constructor(owner: Owner) {
    this.wordNudgeAnimationController = owner.controller(1000);
    this.hintNudgeAnimationController = owner.controller(1000);
    this.wisdomScoreHolderAnimationController = owner.controller(334);
    this.riverRaceScoreHolderAnimationController = owner.controller(334);
  }

  /** The scale of the answer that pulses, and that of the hint button. */
  wordNudge(): number {
    return wordPulse(this.wordNudgeAnimationController.ms);
  }

  hintNudge(): number {
    return hintPulse(this.hintNudgeAnimationController.ms);
  }
}
