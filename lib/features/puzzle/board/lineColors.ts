import { lineFormingColors } from '../../../game/GameConstants.ts';

/** The colours that the record notes by number: under the finger, and once the word is found. */
export function colorsOf(index: number) {
  return lineFormingColors[index % lineFormingColors.length] ?? lineFormingColors[0];
}

/** Of the grid's letters. */
export function inkOf(opacity = 1): string {
  return `rgba(29, 36, 51, ${opacity})`;
}

/** Of a letter that the wind has taken or faded. */
export function shadeOf(opacity?: number): string | undefined {
  return opacity === undefined ? undefined : `rgba(0, 0, 0, ${opacity})`;
}
