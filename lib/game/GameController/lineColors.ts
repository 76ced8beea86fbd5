import { lineFormingColors } from '../GameConstants.ts';
import { puzzleData } from '../model/PuzzleData.ts';

/** The place of the latest colour among those that are free. */
let latest = 0;

/** All colours are free again. */
export function resetLineColorsNotSelected(): void {
  puzzleData.lineColorsNotSelectedIndexes = lineFormingColors.map((_, index) => index);
  latest = 0;
}

/** The next free colour, in turn. */
export function getNextLineColorIndex(): number {
  if (puzzleData.lineColorsNotSelectedIndexes.length <= 2) resetLineColorsNotSelected();
  const free = puzzleData.lineColorsNotSelectedIndexes;
  latest = (latest + 1) % free.length;
  return free[latest] ?? 0;
}

/** A word keeps its colour for itself. */
export function removeSelectedLineColor(index: number): void {
  puzzleData.lineColorsNotSelectedIndexes = puzzleData.lineColorsNotSelectedIndexes.filter((free) => free !== index);
}
