import { lineFormingColors } from '../../../game/GameConstants.ts';

/** The colours that the record notes by number: under the finger, and once the word is found. */
export function colorsOf(index: number) {
  return lineFormingColors[index % lineFormingColors.length] ?? lineFormingColors[0];
}
