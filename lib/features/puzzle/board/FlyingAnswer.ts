import { computed, signal } from '@preact/signals';
import type { AnimationController } from '../../../../platform/motion/AnimationController.ts';
import { easeOutBack } from '../../../../platform/motion/curves.ts';
import { passing } from '../../../../platform/motion/passing.ts';
import { mix, type Point } from '../../../../platform/motion/tweens.ts';
import { inkOf } from '../../../widgets/letters/ink.ts';
import type { FoundLine, SwellingLine } from '../../../widgets/letters/Letters.ts';

/** When the letters have reached the answer area. */
export const LANDING = 580;

const answer = passing({ [LANDING]: 1, 790: 1.5, 1000: 1 });
/** They spring up. */
const boxes = passing({ [LANDING]: 0, 1000: 1 }, easeOutBack);
/** When line, letters and label, which swell at first, have their size again. */
export const AT_REST = 660;
const size = passing({ 0: 1, 330: 1.25, [AT_REST]: 1 });
const label = passing({ 330: 1, 600: 0 });
const way = passing({ 0: 0, [LANDING]: 1 });
const letters = passing({ 500: 1, [LANDING]: 0 });

/** A letter above the screen. */
export interface FlyingLetter {
  letter: string;
  middle: Point;
  size: number;
  color: string;
}

/** A found answer whose letters fly into the answer area. What it moves there reads it in `moves`. */
export class FlyingAnswer implements SwellingLine {
  readonly hasLanded = signal(false);
  /** Where each letter leaves the grid, and its box in the answer area. Measured when they take off. */
  from: readonly Point[] = [];
  to: readonly Point[] = [];
  /** How large the letters there are beside those of the grid. */
  shrunk = 1;

  constructor(
    readonly word: string,
    readonly line: FoundLine,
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
  readonly lineScale = computed(() => size(this.run.ms));

  labelOpacity(): number {
    return label(this.run.ms);
  }

  /** On their way. */
  letters(): FlyingLetter[] {
    const { run, word, from, to } = this;
    if (run.ms >= LANDING) return [];
    const come = way(run.ms);
    return from.map((start, i) => {
      const end = to[i] ?? start;
      return {
        letter: word[i],
        middle: { x: mix(start.x, end.x, come), y: mix(start.y, end.y, come) },
        size: mix(1, this.shrunk, come),
        color: inkOf(letters(run.ms)),
      };
    });
  }

  /** The middle of the answer. */
  get landing(): Point | undefined {
    return this.to[Math.round((this.word.length + 1) / 2) - 1];
  }
}
