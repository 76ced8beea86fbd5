import { expect, test } from 'vitest';
import { startGame } from '../../testing/startGame.ts';

/** Words of these lengths. Here a letter is half as wide as high. */
async function layOut(lengths: readonly number[], isCoreLoop = false) {
  const { PuzzleUILogic } = await startGame();
  const answers = lengths.map((length, i) => String.fromCharCode(65 + i).repeat(length));
  const { rows, ...sizes } = PuzzleUILogic.layOutAnswers({ answers, isCoreLoop }, 113);
  return { ...sizes, rows: rows.map((row) => row.map((word) => word.length).join(' ')) };
}

test.each([
  { lengths: [4, 4, 5], rows: ['4 4 5'], size: 80, rowHeight: 120, why: 'one row' },
  { lengths: [5, 5, 4, 4, 3], rows: ['5 5', '4 4 3'], size: 80, rowHeight: 120, why: 'shared evenly' },
  { lengths: [14, 3, 3, 3], rows: ['14', '3 3 3'], size: 80, rowHeight: 120, why: 'no row without an answer' },
  { lengths: [5, 8, 8, 3], rows: ['5 8 8', '3'], size: 80, rowHeight: 120, why: 'even rows would be too many' },
  {
    lengths: [8, 8, 8, 8, 8, 8, 8, 8, 8],
    rows: ['8 8 8', '8 8 8', '8 8 8'],
    size: 60,
    rowHeight: 72,
    why: 'smaller letters',
  },
])('written answers of $lengths letters: $why', async ({ lengths, rows, size, rowHeight }) => {
  expect(await layOut(lengths)).toEqual({ rows, size, rowHeight });
});

test.each([
  { lengths: [4, 4, 5, 5, 6], rows: ['4 4', '5 5', '6'], size: 80, rowHeight: 120 },
  { lengths: [5, 5, 5, 5, 5, 5, 5, 5], rows: ['5 5', '5 5', '5 5', '5 5'], size: 70, rowHeight: 84 },
])('boxes for answers of $lengths letters', async ({ lengths, rows, size, rowHeight }) => {
  expect(await layOut(lengths, true)).toEqual({ rows, size, rowHeight });
});
