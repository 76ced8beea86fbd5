// Not built yet.
export function fetchMultiAdSignature(_gameIds: number[], _source: string): void {}
/** Shows a game's page in the App Store, so that its maker learns who has sent the player. */
export async function redirectToStore(_storeId: string, _source: string): Promise<boolean> {
  return false;
}
