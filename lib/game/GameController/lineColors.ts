import { lineFormingColors } from '../GameConstants.ts';
import { type PuzzleData, puzzleData } from '../model/PuzzleData.ts';

/** The main puzzle's record, unless the caller names the day's. */
type Colored = Pick<PuzzleData, 'lineColorsNotSelectedIndexes'>;

/** The place of the latest colour among those that are free. */
let latest = 0;

/** All colours are free again. */
export function resetLineColorsNotSelected(record: Colored = puzzleData): void {
  record.lineColorsNotSelectedIndexes = lineFormingColors.map((_, index) => index);
  latest = 0;
}

/** The next free colour, in turn. */
export function getNextLineColorIndex(record: Colored = puzzleData): number {
  if (record.lineColorsNotSelectedIndexes.length <= 2) resetLineColorsNotSelected(record);
  const free = record.lineColorsNotSelectedIndexes;
  latest = (latest + 1) % free.length;
  return free[latest] ?? 0;
}

/** For a word that a hint has shown: it has a colour before it is found. */
export function takeLineColor(record: Colored = puzzleData): number {
  const color = getNextLineColorIndex(record);
  removeSelectedLineColor(color, record);
  return color;
}

/** A word keeps its colour for itself. */
export function removeSelectedLineColor(index: number, record: Colored = puzzleData): void {
  record.lineColorsNotSelectedIndexes = record.lineColorsNotSelectedIndexes.filter((free) => free !== index);
}
