import { expect, test } from 'vitest';
import { cellAt, lineTo } from './LetterMatrix.ts';

const grid = { rows: 6, columns: 6 };
/** A finger somewhere around the cell in the third row and column. */
const from = (dx: number, dy: number, isAllowed?: (cell: number) => boolean) => {
  const { cells, direction } = lineTo(grid, 14, { x: 2.5 + dx, y: 2.5 + dy }, isAllowed);
  return { cells: cells.join(' '), direction };
};

test.each([
  { finger: [2.2, -1], cells: '14 15 16', direction: 1, way: 'just beside the row' },
  { finger: [1.8, -1], cells: '14 9', direction: 2, way: 'up and right' },
  { finger: [0, -2], cells: '14 8 2', direction: 3, way: 'straight up, over a cell in between' },
  { finger: [-1.1, -1.2], cells: '14 7', direction: 4, way: 'up and left' },
  { finger: [-0.4, 0], cells: '14', direction: 5, way: 'still on the first letter' },
  { finger: [-1, 1.2], cells: '14 19', direction: 6, way: 'down and left' },
  { finger: [0.3, 40], cells: '14 20 26 32', direction: 7, way: 'far beyond the lower edge' },
  { finger: [9, 8], cells: '14 21 28 35', direction: 8, way: 'far beyond the corner' },
])('a finger $way', ({ finger: [dx = 0, dy = 0], cells, direction }) => {
  expect(from(dx, dy)).toEqual({ cells, direction });
});

test('the line ends under the finger, and with the last cell', () => {
  expect(lineTo(grid, 14, { x: 4.3, y: 2.9 }).end).toEqual({ x: 4.3, y: 2.5 });
  expect(lineTo(grid, 14, { x: 8, y: 2.9 }).end).toEqual({ x: 5.5, y: 2.5 });
});

test('a guided finger stays on the cells of its word', () => {
  const isGuided = (cell: number) => [13, 14, 15].includes(cell);
  expect(from(3, 0, isGuided).cells).toBe('14 15');
  expect(from(0, 3, isGuided).cells).toBe('14');
});

test('beside the grid there is no cell', () => {
  expect([cellAt(grid, { x: 5.9, y: 0.1 }), cellAt(grid, { x: 6.1, y: 0.1 }), cellAt(grid, { x: 1, y: -0.1 })]).toEqual(
    [5, undefined, undefined],
  );
});
