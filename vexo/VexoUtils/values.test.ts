import { expect, test } from 'vitest';
import { safeDouble, safeInt, sanitizeStringForRest } from './values.ts';

test.each([
  [12, 12, 12],
  [-12.9, -12, -12.9],
  ['12', 12, 12],
  [' -7 ', -7, -7],
  ['0x10', 16, 16],
  ['12.5', 0, 12.5],
  ['12 quests', 0, 0],
  ['', 0, 0],
  [true, 0, 0],
  [undefined, 0, 0],
  [Number.NaN, 0, 0],
])('%j counts as %d, or as %d', (value, whole, real) => {
  expect([safeInt(value), safeDouble(value)]).toEqual([whole, real]);
});

test('keeps the signs of a request apart', () => {
  expect(sanitizeStringForRest('a~1~50%^b;c d-é')).toBe('a~1~50%25^b%3Bc d-é');
});
