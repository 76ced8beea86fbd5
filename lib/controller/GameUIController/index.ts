// Not built yet.
/** Tells the daily puzzle's screen from the main one's. */
export function switchPuzzleScreens(): void {}

export function normalHintButtonEnabled(): boolean {
  return false;
}

export function isDailyChallengeScreen(): boolean {
  return false;
}
