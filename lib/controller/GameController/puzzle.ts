// Not built yet.
/** Loads the current puzzle, and tells whether it is there. */
export function loadPuzzle(): boolean {
  return false;
}

export function isContentOver(): boolean {
  return false;
}

export function getBwCurrentThreshold(): number {
  return 0;
}

export function resetLineColorsNotSelected(): void {}
export function refreshGameScreen(): void {}

export function windHintButtonEnabled(): boolean {
  return false;
}

/** 1 asks for normal hints, 2 for wind, 3 for burst hints. */
export function freeFtueHintsToGrant(_hintType: number): number {
  return 0;
}
