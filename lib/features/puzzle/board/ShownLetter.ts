import { signal } from '@preact/signals';
import type { AnimationController } from '../../../../platform/motion/AnimationController.ts';
import { easeOutBack } from '../../../../platform/motion/curves.ts';
import { passing } from '../../../../platform/motion/passing.ts';
import type { HintedLetter, Rhythm } from '../HintLogic/index.ts';

/** In ms since the hint began. */
interface Times {
  /** The word grows for a while, and shrinks for as long. */
  jump: number;
  growth: number;
  /** The letter appears in its box, or its mark on the grid: there in the light of the sparks. */
  appears: number;
  /** Sparks fly until the letter's end. */
  sparks: number;
  end: number;
}

/** Several letters come one after the other. */
function timesOf(isLetterByLetter: boolean, rhythm: Rhythm, i: number): Times {
  if (isLetterByLetter) {
    const sparks = 83 * (rhythm === 'boosted' ? i + 1 : i);
    const end = rhythm === 'normal' ? 1420 : sparks + 83 * i + 1418;
    return { jump: 0, growth: 0, appears: 1000 + 83 * i, sparks, end };
  }
  if (rhythm === 'normal') return { jump: 0, growth: 198, appears: 300, sparks: 0, end: 1432 };
  const sparks = 330 * (i + 1) + 66 * (i + 2);
  return { jump: 330 * i, growth: 330, appears: sparks + 300, sparks, end: sparks + 1300 };
}

/** A letter while a hint is showing it. */
export class ShownLetter {
  readonly times: Times;
  readonly hasSparks = signal(false);
  private readonly word;
  private readonly beginning;
  private readonly box;
  private readonly mark;

  constructor(
    readonly hinted: HintedLetter,
    private readonly run: AnimationController,
    rhythm: Rhythm,
    i: number,
  ) {
    this.times = timesOf(hinted.letter !== undefined, rhythm, i);
    const { jump, growth, appears } = this.times;
    this.word = passing({ [jump]: 1, [jump + growth]: 1.3, [jump + 2 * growth]: 1 });
    this.beginning = passing({ [jump]: 0, [jump + 66]: 1 });
    this.box = passing({ [appears]: 0, [appears + 420]: 1 }, easeOutBack);
    this.mark = passing({ [appears]: 0, [appears + 420]: 1 });
  }

  /** Of the whole answer, where it is written out. */
  wordScale(): number {
    return this.word(this.run.ms);
  }

  /** Of the word's beginning in a quote. */
  beginningOpacity(): number {
    return this.beginning(this.run.ms);
  }

  boxScale(): number {
    return this.box(this.run.ms);
  }

  /** Of its mark on the grid. */
  opacity(): number {
    return this.mark(this.run.ms);
  }
}
