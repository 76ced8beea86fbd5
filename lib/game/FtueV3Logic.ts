// Not built yet.
export function updateRuntimes(): void {}

export function isInFtueV3Variant(): boolean {
  return false;
}
