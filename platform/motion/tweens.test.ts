import { expect, test } from 'vitest';
import { sequence } from './tweens.ts';

test('a sequence may pass the same leg twice', () => {
  const [up, down] = [
    { weight: 1, from: 0, to: 8 },
    { weight: 1, from: 8, to: 0 },
  ];
  const at = [0, 0.125, 0.25, 0.5, 0.625, 0.75, 1];
  expect(at.map((progress) => sequence(progress, [up, down, up, down]))).toEqual([0, 4, 8, 0, 4, 8, 0]);
});
