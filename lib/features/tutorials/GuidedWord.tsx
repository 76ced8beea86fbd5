import * as Positioning from '../../core/Positioning.ts';
import type { Letters } from '../../widgets/letters/Letters.ts';
import type { Board } from '../puzzle/board/Board.ts';
import { Card } from './Card.tsx';
import type * as FirstPuzzle from './FirstPuzzle.ts';
import css from './GuidedWord.module.css';
import { endsOf, paneBetween, paneOf } from './panes.ts';
import { Shade } from './Shade.tsx';
import { ShownSwipe } from './ShownSwipe.tsx';

interface Props {
  board: Board;
  word: FirstPuzzle.GuidedWord;
}

/** Lights the letters to swipe and their word among the answers, and shows how it is done. */
export function GuidedWord({ board, word: { cells, text } }: Props) {
  const { sizes, puzzle, letters } = board;
  const [from, to] = endsOf(letters, cells);
  const letter = Positioning.getValueInPixel(sizes.cell);
  const panes = [paneBetween(from, to, 0.75 * letter)];
  const answer = board.answerBlockWordKeyList[puzzle.answers.indexOf(letters.wordOf(cells))];
  // Under the core-loop rules the answer isn't written out.
  if (!puzzle.isCoreLoop) panes.push(paneOf(answer, 'pill'));
  return (
    <>
      <Shade panes={panes} depth={0.45} beat={1330} />
      <Card class={css.card} style={{ '--top': `${from.y - letter / 2}px` }} text={text} tail={from.x} />
      <Hand letters={letters} cells={cells} />
    </>
  );
}

/** Gone while the player's own finger is on the letters. */
function Hand({ letters, cells }: { letters: Letters; cells: readonly number[] }) {
  if (letters.swipe.start.value !== undefined) return null;
  return <ShownSwipe letters={letters} cells={cells} color="#4e9bf932" turn={[-60, -20]} delay={160} />;
}
