import { int, layout, listOf, may, type Of } from '../../../platform/record.ts';

/** What hints have shown of one word. */
export const HintsData = layout({
  /** One number for each letter of the word: 1 when a hint has revealed it. */
  letters: may('l', listOf(int)),
  colorIndex: may('c', int, -1),
  /** The cell of the word's first letter. */
  position: may('p', int, -1),
});
export type HintsData = Of<typeof HintsData>;
