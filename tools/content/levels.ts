import type { Shape } from './grid.ts';

export interface Level extends Shape {
  /** How many answers it has. */
  words: number;
  /** So many of them at most run upwards or to the left. */
  backward: number;
}

type Step = [from: number, columns: number, rows: number, words: number, backward: number];

/** What players meet from a level on. */
const STEPS: readonly Step[] = [
  [1, 4, 4, 3, 0],
  [6, 4, 5, 3, 0],
  [9, 5, 5, 4, 1],
  [20, 5, 6, 5, 1],
  [32, 6, 6, 5, 1],
  [55, 6, 7, 6, 2],
  [85, 7, 7, 6, 2],
  [125, 7, 8, 7, 2],
  [180, 8, 8, 7, 3],
  [260, 8, 9, 8, 3],
  [370, 9, 9, 8, 3],
  [520, 9, 10, 8, 4],
  [720, 10, 10, 9, 4],
  [940, 10, 11, 9, 4],
];

/** Every fifth level lets players catch their breath. */
export function levelOf(number: number): Level {
  const step = STEPS.findLastIndex(([from]) => from <= number);
  const [, columns, rows, words, backward] = STEPS[Math.max(step - (number % 5 === 0 ? 1 : 0), 0)] as Step;
  return { columns, rows, words, backward };
}
