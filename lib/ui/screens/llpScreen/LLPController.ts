// Not built yet.
export function handleRouteChange(): void {}
export function screenChangeToLLP(): void {}
export function checkAndShowPopups(): void {}
export function refreshLLPScreen(): void {}

/** The number of the country that holds the current level. */
export function getCurrentLevelCountry(): number {
  return 1;
}

export function isCountryBGReadyToDownload(_fileName: string, _version: number): boolean {
  return false;
}
