import type { Point } from '../../../platform/motion/tweens.ts';

/*
 * Straight lines over a grid of letters. Cells are counted row by row from 0, and places are measured in cells: the
 * middle of the first cell is (0.5, 0.5).
 */

export interface Grid {
  readonly rows: number;
  readonly columns: number;
}

export interface Line {
  /** From where the finger went down to where it is. */
  readonly cells: readonly number[];
  /** Where the line ends: under the finger as far as its direction and the grid allow. */
  readonly end: Point;
  /** From 1 to 8, counter-clockwise; 1 leads to the right. */
  readonly direction: number;
}

/** The eight directions in their order: columns to the right, rows down. */
const steps = [
  [1, 0],
  [1, -1],
  [0, -1],
  [-1, -1],
  [-1, 0],
  [-1, 1],
  [0, 1],
  [1, 1],
] as const;

/** So many degrees beside a row or column still follow it; the diagonals have the rest. */
const ALONG = 25;

/** In degrees, counter-clockwise: 90 is up, and 360 is right. */
function getAngleBetweenPoints(dx: number, dy: number): number {
  const clockwise = (Math.atan2(dy, dx) * 180) / Math.PI;
  return 360 - ((clockwise + 360) % 360);
}

export function cellAt({ rows, columns }: Grid, { x, y }: Point): number | undefined {
  const column = Math.floor(x);
  const row = Math.floor(y);
  return column >= 0 && column < columns && row >= 0 && row < rows ? row * columns + column : undefined;
}

export function middleOf({ columns }: Grid, cell: number): Point {
  return { x: (cell % columns) + 0.5, y: Math.floor(cell / columns) + 0.5 };
}

/**
 * The line from a cell to the finger. It takes in every cell on its way, however fast the finger was, and stops before
 * the first one that isn't allowed.
 */
export function lineTo(grid: Grid, start: number, finger: Point, isAllowed = (_cell: number) => true): Line {
  const from = middleOf(grid, start);
  const dx = finger.x - from.x;
  const dy = finger.y - from.y;
  const angle = getAngleBetweenPoints(dx, dy);
  const axis = 90 * Math.round(angle / 90);
  const isAlongAxis = Math.abs(angle - axis) <= ALONG;
  const direction = isAlongAxis ? (axis / 45) % 8 : 2 * Math.floor(angle / 90) + 1;
  const [right, down] = steps[direction];
  // A diagonal is as long as the finger is far away.
  const length = isAlongAxis ? Math.max(Math.abs(dx), Math.abs(dy)) : Math.hypot(dx, dy) / Math.SQRT2;
  const at = (step: number): Point => ({ x: from.x + step * right, y: from.y + step * down });

  const way = [start];
  while (way.length - 1 < length) {
    const next = cellAt(grid, at(way.length));
    if (next === undefined || !isAllowed(next)) break;
    way.push(next);
  }
  const reach = Math.min(length, way.length - 1);
  return { cells: way.slice(0, Math.round(reach) + 1), end: at(reach), direction: direction + 1 };
}

/** The cells of a word by its first one, its direction from 1 to 8 and its length; nothing when it leaves the grid. */
export function cellsFrom(grid: Grid, start: number, direction: number, length: number): number[] | undefined {
  const step = steps[direction - 1];
  if (!step) return;
  const { x, y } = middleOf(grid, start);
  const cells = Array.from({ length }, (_, i) => cellAt(grid, { x: x + i * step[0], y: y + i * step[1] }));
  return cells.every((cell) => cell !== undefined) ? cells : undefined;
}
