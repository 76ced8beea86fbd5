import { expect, test } from 'vitest';
import { check } from './check.ts';

test('the packaged puzzles, words and countries keep every rule', () => {
  expect(check()).toEqual([]);
});
