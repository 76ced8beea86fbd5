import type { Board } from '../puzzle/board/Board.ts';
import * as FtueV2Logic from './FtueV2Logic.ts';
import { ShownSwipe } from './ShownSwipe.tsx';

/** A hand that swipes the first puzzle's second or third word, for players who don't find it. */
export function WordNudges({ board }: { board: Board }) {
  const word = FtueV2Logic.shownWord.value;
  return word ? <ShownSwipe letters={board.letters} {...word} delay={660} /> : null;
}
