import { type Signal, signal } from '@preact/signals';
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

  constructor(
    readonly letter: string,
    index: number,
  ) {
    this.key = new ViewKey(`grid_letter_${index}_${letter}`);
  }
}
