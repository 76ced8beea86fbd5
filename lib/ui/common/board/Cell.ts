import { type Signal, signal } from '@preact/signals';
import type { AnimationController } from '../../../../platform/motion/AnimationController.ts';
import { easeInOut } from '../../../../platform/motion/curves.ts';
import { mix } from '../../../../platform/motion/tweens.ts';
import type { Owner } from '../../../../platform/Owner.ts';
import { ViewKey } from '../../../../platform/ViewKey.ts';
import type { FlyingAnswer } from './FlyingAnswer.ts';

/** Whether the finger's line covers a letter, and whether it is the last that it has reached. */
export type Selection = '' | 'selected' | 'newest';

/** A letter of the grid. */
export class Cell {
  /** The square that takes the finger. */
  readonly key: ViewKey;
  readonly selection: Signal<Selection> = signal('');
  /** The last answer found with this letter, while it flies. */
  readonly flight = signal<FlyingAnswer | undefined>();
  private readonly swell: AnimationController;

  constructor(
    owner: Owner,
    readonly letter: string,
    index: number,
  ) {
    this.key = new ViewKey(`grid_letter_${index}_${letter}`);
    this.swell = owner.controller(125);
  }

  select(selection: Selection): void {
    if (selection === this.selection.peek()) return;
    this.selection.value = selection;
    if (selection === 'newest') this.swell.forward();
    else this.swell.reverse();
  }

  scale(): number {
    return mix(1, 1.25, easeInOut(this.swell.value)) * (this.flight.value?.lineScale() ?? 1);
  }
}
