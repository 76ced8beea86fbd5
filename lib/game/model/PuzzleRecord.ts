import {
  bool,
  layout,
  listOf,
  may,
  must,
  type Of,
  optional,
  orText,
  positive,
  text,
} from '../../../platform/record.ts';

/** One puzzle, ready to be played and as the save keeps it. */
export const PuzzleRecord = layout({
  columns: must('c', orText(positive)),
  rows: must('r', orText(positive)),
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

/** Whether all letters are there, and every answer among them in one of the eight directions. */
export function isPlayable({ rows, columns, letters, answerWords }: PuzzleRecord): boolean {
  if (letters.length !== rows * columns || answerWords.length === 0) return false;
  // A gap ends each row, so that no line runs on in the next one.
  const places = letters.flatMap((letter, i) => ((i + 1) % columns === 0 ? [letter, ''] : letter));
  const steps = [1, columns, columns + 1, columns + 2].flatMap((step) => [step, -step]);
  const lines = places.flatMap((_, start) => steps.map((step) => lineFrom(places, start, step)));
  return answerWords.every((word) => lines.some((line) => line.startsWith(word)));
}

function lineFrom(places: readonly string[], start: number, step: number): string {
  let line = '';
  for (let at = start; places[at]; at += step) line += places[at];
  return line;
}
