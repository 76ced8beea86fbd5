/** The sizes of a letter grid, in units of the design. */
interface Sizes {
  /** The panel's height; it is 1380 wide. */
  panel: number;
  /** The square of a letter, which takes the finger. */
  cell: number;
  font: number;
  /** The width of lines. */
  line: number;
}

export function sizesOf(rows: number, columns: number): Sizes {
  const panel = rows > columns ? 1584 : 1380;
  const margin = columns === 4 ? 60 : 10 + 4 * (10 - columns);
  const space = 1380 / (2 * rows - 1);
  const growth = 0.05 * (columns - 4);
  return {
    panel,
    cell: Math.min((1380 - 2 * margin) / columns, (panel - 2 * margin) / rows),
    font: space * (0.8 + growth),
    line: space * (1.1 + growth),
  };
}
