import { widthOf } from '../../../../platform/text.ts';
import * as Positioning from '../../../core/Positioning.ts';
import type { QuoteWord } from '../DailyChallengeContent.ts';

/** How a quote is set: its rows, and the height of its letters in units of the design. */
interface QuoteLayout {
  rows: readonly (readonly QuoteWord[])[];
  size: number;
}

/** Letters are smaller where the quote would take too many rows. */
export function layOutQuote(words: readonly QuoteWord[]): QuoteLayout {
  const rows = breakRows(words, 70);
  return rows.length <= 5 ? { rows, size: 70 } : { rows: breakRows(words, 50), size: 50 };
}

/** A word that is wider than a row has one to itself. */
function breakRows(words: readonly QuoteWord[], size: number): QuoteWord[][] {
  const limit = Positioning.getValueInPixel(1320);
  const rows: QuoteWord[][] = [];
  let width = 0;
  for (const word of words) {
    const row = rows.at(-1);
    const needed = getWidth(word, Positioning.getFontSize(size));
    if (row && width + needed <= limit) {
      row.push(word);
      width += needed;
    } else {
      rows.push([word]);
      width = needed;
    }
  }
  return rows;
}

/** With the space behind it. The letters of an answer stand each in its own box. */
function getWidth({ text, answer }: QuoteWord, size: number): number {
  if (!answer) return Math.ceil(widthOf(`${text} `, { size }));
  return [...`${text.toUpperCase()} `].reduce(
    (sum, letter) => sum + Math.ceil(widthOf(letter, { size, weight: 700 })),
    0,
  );
}
