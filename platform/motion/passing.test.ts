import { expect, test } from 'vitest';
import { passing } from './passing.ts';

test('a value passes its stops, each leg on the curve, and rests before and after', () => {
  const height = passing({ 100: 1, 200: 3, 250.5: 3, 300: 0 }, (t) => t * t);
  expect([0, 100, 150, 200, 225, 300, 1000].map(height)).toEqual([1, 1, 1.5, 3, 3, 0, 0]);
  expect(passing({ 0: 1 })(500)).toBe(1);
});
