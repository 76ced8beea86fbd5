// Not built yet.
/** The letters of each word that the first puzzle's guide asks for, by cell: of its three steps, or of its only one. */
export const ftueWordKeyInfo = [
  [12, 13, 14, 15],
  [6, 9, 12],
  [4, 5, 6],
] as const;
export const ftueWordKeyInfoV2 = [
  [2, 5, 8],
  [3, 7, 11],
  [12, 13, 14, 15],
] as const;

/** In the short guide each word has its line colour, from whichever end it is swiped. */
export const firstPuzzleColors: Readonly<Record<number, number>> = { 2: 4, 8: 4, 3: 5, 11: 5, 12: 1, 15: 1 };
