import { easeInOut } from '../../../../platform/motion/curves.ts';
import { between, part, through } from '../../../../platform/motion/tweens.ts';
import type { Owner } from '../../../../platform/Owner.ts';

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
    return 1 - part(this.loadPuzzleController.value, 0.33, 1, easeInOut);
  }

  /** The scale of the answer that pulses, and that of the hint button. */
  wordNudge(): number {
    return through(this.wordNudgeAnimationController.value, [1, 1.2, 1.1, 1.3, 1], easeInOut);
  }

  hintNudge(): number {
    return through(this.hintNudgeAnimationController.value, [1, 1.15, 1.1, 1.3, 1], easeInOut);
  }

  /** On its way to the outro the grid turns, sinks and shrinks to nothing; the slide is in its own heights. */
  gridExit(): { turn: number; slide: number; scale: number } {
    const gone = between(this.puzzleGridAnimController, 0, 500, 0, 1, easeInOut);
    return { turn: gone / 4, slide: 0.3 * gone, scale: 1 - gone };
  }
}
