/** What a board plays: the puzzle's content and the record that the player's progress is kept in. */
export interface BoardPuzzle {
  /** Row by row. */
  readonly letters: readonly string[];
  readonly rows: number;
  readonly columns: number;
  readonly answers: readonly string[];
  /** Played by the core-loop rules: letter boxes, and hints letter by letter. */
  readonly isCoreLoop: boolean;
}
