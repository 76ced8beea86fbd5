import { int, layout, listOf, may, type RecordOf } from '../../platform/record.ts';

const fields = {
  /** One number for each letter of the word: 1 when a hint has revealed it. */
  letters: may('l', listOf(int)),
  colorIndex: may('c', int, -1),
  /** The cell of the word's first letter. */
  position: may('p', int, -1),
};

/** What hints have shown of one word. */
export type HintsData = RecordOf<typeof fields>;
export const HintsData = layout(fields);
