// Not built yet.
export function areQCAssetsAvailable(): boolean {
  return false;
}
