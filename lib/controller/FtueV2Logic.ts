// Not built yet.
export function handleTimerTick(): void {}
export function resetConditions(): void {}
export function incrementWrongWordFormed(): void {}
export function showSecondWordNudge(): void {}
export function hideSecondWordNudge(): void {}

export function isShowingSecondWordNudge(): boolean {
  return false;
}

export function isShowingThirdWordNudge(): boolean {
  return false;
}
