// Not built yet.
export function fetchSingleTapMultiSignature(_gameIds: string[]): void {}
