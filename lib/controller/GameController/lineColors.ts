import { lineFormingColors } from '../GameConstants.ts';
import * as state from './state.ts';
import { puzzleData } from './state.ts';

/** All colours are free again. */
export function resetLineColorsNotSelected(): void {
  puzzleData.lineColorsNotSelectedIndexes = lineFormingColors.map((_, index) => index);
  state.lineColorsNotSelectedArrayIndex.value = 0;
}

/** The next free colour, in turn. */
export function getNextLineColorIndex(): number {
  if (puzzleData.lineColorsNotSelectedIndexes.length <= 2) resetLineColorsNotSelected();
  const free = puzzleData.lineColorsNotSelectedIndexes;
  state.lineColorsNotSelectedArrayIndex.value = (state.lineColorsNotSelectedArrayIndex.peek() + 1) % free.length;
  return free[state.lineColorsNotSelectedArrayIndex.peek()] ?? 0;
}

/** A word keeps its colour for itself. */
export function removeSelectedLineColor(index: number): void {
  puzzleData.lineColorsNotSelectedIndexes = puzzleData.lineColorsNotSelectedIndexes.filter((free) => free !== index);
}
