import { expect, test } from 'vitest';
import { getBonusWordsMatrix } from './BonusWordPopupState.ts';

test.each([
  { words: 'cat dog owl bee ant', rows: ['CAT DOG OWL BEE', 'ANT'] },
  { words: 'quartz sphinx jumbo', rows: ['QUARTZ SPHINX', 'JUMBO'] },
  { words: 'oak internationalisation elm', rows: ['OAK', 'INTERNATIONALISATION', 'ELM'] },
  { words: '', rows: [] },
])('$words share rows in the order in which they were found', ({ words, rows }) => {
  expect(getBonusWordsMatrix(words.split(' ').filter(Boolean)).map((row) => row.join(' '))).toEqual(rows);
});
