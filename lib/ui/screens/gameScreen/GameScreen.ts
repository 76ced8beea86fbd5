// Not built yet.
/** The outro plays on the solved puzzle. */
export function isOutroShown(): boolean {
  return false;
}

/** Nothing lies over the puzzle: no outro, no tutorial. */
export function isPuzzleScreenVisible(): boolean {
  return false;
}
