/** The attribution tokens of cross-promotion videos, three for each game that they lead to. */
export const adjustTrackIds: ReadonlyMap<number, readonly [string, string, string]> = new Map();
