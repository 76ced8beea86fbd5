// Not built yet.
export function fetchMultiAdSignature(_gameIds: number[], _source: string): void {}
