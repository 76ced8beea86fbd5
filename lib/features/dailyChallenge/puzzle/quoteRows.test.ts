import { afterEach, beforeEach, expect, test } from 'vitest';
import { setMeasure } from '../../../../platform/text.ts';
import * as Positioning from '../../../core/Positioning.ts';
import { layOutQuote } from './quoteRows.ts';

/** At the larger size a row has room for ten letters, at the smaller one for fourteen. */
beforeEach(() => {
  const row = Positioning.getValueInPixel(1320);
  const large = Positioning.getFontSize(70);
  setMeasure((text, { size }) => Math.floor((text.length * row * size) / large / 10));
});
afterEach(() => setMeasure());

const rowsOf = (quote: string) => {
  const { rows, size } = layOutQuote(quote.split(' ').map((text) => ({ text })));
  return [size, ...rows.map((row) => row.map(({ text }) => text).join(' '))];
};

test.each([
  { quote: 'ab cdefgh ijk', rows: [70, 'ab cdefgh', 'ijk'] },
  { quote: 'abcdefghijklmno pq rs', rows: [70, 'abcdefghijklmno', 'pq rs'] },
  { quote: 'abcdefg abcdefg abcdefg abcdefg abcdefg', rows: [70, ...Array(5).fill('abcdefg')] },
  { quote: 'abcde abcde abcde abcde abcde abcde', rows: [50, ...Array(3).fill('abcde abcde')] },
])('"$quote" is set in rows', ({ quote, rows }) => {
  expect(rowsOf(quote)).toEqual(rows);
});
