import { bool, int, layout, listOf, may, must, type Of, optional, text } from '../../../platform/record.ts';

/** One puzzle, ready to be played and as the save keeps it. */
export const PuzzleRecord = layout({
  columns: must('c', int),
  rows: must('r', int),
  themeWord: must('tw', text),
  /** The letters, row by row. */
  letters: must('p', listOf(text)),
  answerWords: must('aw', listOf(text)),
  /** Longest first, each WORD:cell:similarity and perhaps :direction. */
  answerPositions: must('aw_pos', listOf(text)),
  /** The cells of letters that belong to no answer. */
  dummyPositions: must('dl_pos', listOf(text)),
  /** Whether the puzzle is played by the core-loop rules; settled when it is first loaded. */
  isCoreLoop: may('cr', bool),
  showsHintsOnGrid: may('h', bool),
  /** Chosen once for a classic puzzle. */
  hiddenWords: may('hw', optional(listOf(text))),
});
export type PuzzleRecord = Of<typeof PuzzleRecord>;
