/** How far each direction of the game leads in rows and columns: from 1, to the right, against the clock to 8. */
export const DIRECTIONS: readonly (readonly [rows: number, columns: number])[] = [
  [0, 1],
  [-1, 1],
  [-1, 0],
  [-1, -1],
  [0, -1],
  [1, -1],
  [1, 0],
  [1, 1],
];
/** Against the way people read: upwards or to the left. */
export const isBackward = (direction: number) => direction >= 3 && direction <= 6;

/** Between two of the straight ones. */
export const isDiagonal = (direction: number) => direction % 2 === 0;

/** How far it is from the way people read: 0 to the right and downwards, 2 aslant and backward. */
export const turnsOf = (direction: number) => Number(isBackward(direction)) + Number(isDiagonal(direction));

export interface Shape {
  columns: number;
  rows: number;
}

/** The cells from one on to the edge in a direction. */
export function rayFrom({ columns, rows }: Shape, start: number, direction: number): number[] {
  // What has no direction goes nowhere.
  const [down, right] = DIRECTIONS[direction - 1] ?? [rows, columns];
  const cells: number[] = [];
  let [row, column] = [Math.floor(start / columns), start % columns];
  while (row >= 0 && row < rows && column >= 0 && column < columns) {
    cells.push(row * columns + column);
    row += down;
    column += right;
  }
  return cells;
}

/** The grid's full lines in all eight directions: whatever can be swiped is a part of one. */
export function linesOf(shape: Shape): number[][] {
  const opposite = (direction: number) => ((direction + 3) % 8) + 1;
  const lines: number[][] = [];
  for (let cell = 0; cell < shape.columns * shape.rows; cell++) {
    for (let direction = 1; direction <= DIRECTIONS.length; direction++) {
      const isFirst = rayFrom(shape, cell, opposite(direction)).length === 1;
      const line = rayFrom(shape, cell, direction);
      if (isFirst && line.length > 2) lines.push(line);
    }
  }
  return lines;
}
