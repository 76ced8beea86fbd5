import { easeInOut } from '../../../../platform/motion/curves.ts';
import { passing } from '../../../../platform/motion/passing.ts';
import type { Owner } from '../../../../platform/Owner.ts';

const barFade = passing({ 53: 1, 160: 0 });
const wordPulse = passing({ 0: 1, 250: 1.2, 500: 1.1, 750: 1.3, 1000: 1 });
const hintPulse = passing({ 0: 1, 250: 1.15, 500: 1.1, 750: 1.3, 1000: 1 });
const exit = passing({ 0: 0, 500: 1 });

/** What moves the puzzle screen as a whole. Values that views follow are read in `moves`. */
export class GameScreenAnimations {
  /** At 0 the screen is there; at 1 it has left. */
  readonly loadPuzzleController;
  /** The grid's way to the outro. */
  readonly puzzleGridAnimController;
  readonly wordNudgeAnimationController;
  readonly hintNudgeAnimationController;
  readonly wisdomScoreHolderAnimationController;
  readonly riverRaceScoreHolderAnimationController;

  constructor(owner: Owner) {
    this.loadPuzzleController = owner.controller(160, { value: 1 });
    this.puzzleGridAnimController = owner.controller(1000);
    this.wordNudgeAnimationController = owner.controller(1000);
    this.hintNudgeAnimationController = owner.controller(1000);
    this.wisdomScoreHolderAnimationController = owner.controller(334);
    this.riverRaceScoreHolderAnimationController = owner.controller(334);
  }

  /** Opacity of the top bar, the answer area and the grid's panel. */
  entryFade(): number {
    return 1 - easeInOut(this.loadPuzzleController.value);
  }

  /** How far the hints bar has slid down, in its own heights. */
  hintBarSlideDown(): number {
    return easeInOut(this.loadPuzzleController.value);
  }

  hintBarFade(): number {
    return barFade(this.loadPuzzleController.ms);
  }

  /** The scale of the answer that pulses, and that of the hint button. */
  wordNudge(): number {
    return wordPulse(this.wordNudgeAnimationController.ms);
  }

  hintNudge(): number {
    return hintPulse(this.hintNudgeAnimationController.ms);
  }

  /** On its way to the outro the grid turns, sinks and shrinks to nothing; the slide is in its own heights. */
  gridExit(): { turn: number; slide: number; scale: number } {
    const gone = exit(this.puzzleGridAnimController.ms);
    return { turn: gone / 4, slide: 0.3 * gone, scale: 1 - gone };
  }
}
