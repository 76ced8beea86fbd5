// Not built yet.
import type { Board } from '../../common/board/Board.ts';

/** The three hints on a board: what they move, and for how long. */
export class HintAnimations {
  constructor(readonly board: Board) {}

  /** The wind sways the grid: how far to the right, in widths of the grid. */
  gridSway(): number {
    return 0;
  }
}
