// Not built yet.

/** Takes the servers' copy, as JSON. */
export function mergeCrossGameProgress(_json: string): void {}
export function postGetCrossGameProgress(): void {}
export function allowCrossGameCalls(): boolean {
  return false;
}
export function getOptimizedAdvertiserId(): string {
  return '';
}
/** Asks the app for what the maker's other games on this device tell. */
export async function getSharedDataFromNative(): Promise<void> {}
export function shareDataBetweenGames(): void {}
export function processSharedData(_text: string): void {}
