import type { Point } from '../../../platform/motion/tweens.ts';

/*
 * Lines over a grid of letters. Cells are counted row by row from 0, and places are measured in cells: the middle of the
 * first cell is (0.5, 0.5).
 */

export interface Grid {
  readonly rows: number;
  readonly columns: number;
}

export interface Line {
  /** From where the finger went down to where it is. */
  readonly cells: readonly number[];
  /** From the middle of the first cell to the line's end. */
  readonly corners: readonly Point[];
  /** Of a straight one, from 1 to 8, counter-clockwise; 1 leads to the right. */
  readonly direction?: number;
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

/** The same place on a grid that is turned around its middle, from where both are measured. */
export function turned({ x, y }: Point, degrees: number): Point {
  const [cos, sin] = [Math.cos, Math.sin].map((part) => part((degrees * Math.PI) / 180));
  return { x: x * cos - y * sin, y: x * sin + y * cos };
}

/**
 * The line from a cell to the finger, and under it as far as its direction and the grid allow. It takes in every cell on
 * its way, however fast the finger was, and stops before the first one that isn't allowed.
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
  return { cells: way.slice(0, Math.round(reach) + 1), corners: [from, at(reach)], direction: direction + 1 };
}

/** How far from a letter's middle the finger reaches it. Otherwise, no way between two would lead to the one across. */
const NEAR = 0.4;

/** From letter to letter, each beside the one before. Back on the last but one, the finger lets the last one go. */
export function pathTo(grid: Grid, line: Line | undefined, finger: Point): Line | undefined {
  const cells = line?.cells ?? [];
  const next = withNext(grid, cells, finger);
  if (next.length === 0) return;
  return { cells: next, corners: [...next.map((cell) => middleOf(grid, cell)), finger] };
}

function withNext(grid: Grid, cells: readonly number[], finger: Point): readonly number[] {
  const cell = cellAt(grid, finger);
  if (cell === undefined || distance(middleOf(grid, cell), finger) > NEAR) return cells;
  if (cell === cells.at(-2)) return cells.slice(0, -1);
  const last = cells.at(-1);
  const isBeside = last === undefined || distance(middleOf(grid, last), middleOf(grid, cell)) === 1;
  return isBeside && !cells.includes(cell) ? [...cells, cell] : cells;
}

/** The greater one of how far it is across, and down. */
function distance(from: Point, to: Point): number {
  return Math.max(Math.abs(to.x - from.x), Math.abs(to.y - from.y));
}

/** The cells of a word by its first one, its direction from 1 to 8 and its length; nothing when it leaves the grid. */
export function cellsFrom(grid: Grid, start: number, direction: number, length: number): number[] | undefined {
  const step = steps[direction - 1];
  if (!step) return;
  const { x, y } = middleOf(grid, start);
  const cells = Array.from({ length }, (_, i) => cellAt(grid, { x: x + i * step[0], y: y + i * step[1] }));
  return cells.every((cell) => cell !== undefined) ? cells : undefined;
}
