// Not built yet.
import type { Board } from '../puzzle/board/Board.ts';

/** A hand that swipes the first puzzle's second or third word, for players who don't find it. */
export function WordNudges(_shown: { board: Board }) {
  return null;
}
