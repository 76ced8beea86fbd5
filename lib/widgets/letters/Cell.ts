import { type Signal, signal } from '@preact/signals';
import { ViewKey } from '../../../platform/ViewKey.ts';

/**
 * Whether the finger's line covers a letter, and whether it is the last that it has reached. One that the line has left
 * is painted with it until it has shrunk again.
 */
type Selection = '' | 'selected' | 'newest' | 'left';

/** How long a letter swells or shrinks, in ms. */
export const SWELLING = 125;

/** A letter on its board. */
export class Cell {
  /** The square that takes the finger. */
  readonly key: ViewKey;
  readonly selection: Signal<Selection> = signal('');

  constructor(
    readonly letter: string,
    index: number,
  ) {
    this.key = new ViewKey(`grid_letter_${index}_${letter}`);
  }
}
