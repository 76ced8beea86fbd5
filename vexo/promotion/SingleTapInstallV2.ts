// Not built yet.
export function fetchSingleTapMultiSignature(_gameIds: string[]): void {}
/** Some Androids install a game without its page in the store. */
export function shouldUseSingleTapInstallV2(_gameId: string, _source: string): boolean {
  return false;
}
export function installUsingSingleTapInstall(_gameId: string, _source: string): void {}
