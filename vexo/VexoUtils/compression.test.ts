import { expect, test } from 'vitest';
import { compressProgress, decompressServerProgress } from './compression.ts';

const texts = {
  nothing: '',
  'a letter': 'a',
  'a phrase that completes itself': 'aaaaaaaaaaaa',
  progress: Array.from({ length: 300 }, (_, i) => `q${i}:${i % 4}:${(i * 7919) % 1000};`).join(''),
  'all that a text can hold': `Ñandú 🦤 ${Array.from({ length: 3000 }, (_, i) => String.fromCharCode(i * 21)).join('')}`,
};

test.each(Object.entries(texts))('%s comes back', (_, text) => {
  const short = compressProgress(text);
  expect(decompressServerProgress(short)).toBe(text);
  expect(short).toMatch(/^[ -\u801f]+ $/);
});

test('speaks as the other games do', () => {
  // 00 for a letter, its eight bits from the lowest on, and 010 for the end.
  expect(compressProgress('a')).toBe(`${String.fromCharCode(0b001000011001000 + 32)} `);
  expect(compressProgress(texts.progress).length).toBeLessThan(texts.progress.length / 3);
});

test.each(['', 'q1~2~3^', compressProgress(texts.progress).slice(0, 50)])('"%s" reads as nothing', (damaged) => {
  expect(decompressServerProgress(damaged)).toBe('');
});
