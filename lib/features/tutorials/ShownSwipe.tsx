import * as Positioning from '../../core/Positioning.ts';
import * as QVThemes from '../../game/QVThemes.ts';
import type { Letters } from '../../widgets/letters/Letters.ts';
import { endsOf, paneBetween, styleOf } from './panes.ts';
import css from './ShownSwipe.module.css';

interface Props {
  letters: Letters;
  cells: readonly number[];
  /** Of the line that the hand draws. */
  color: string;
  /** How the hand turns on its way, in degrees. */
  turn: readonly [from: number, to: number];
  /** In ms, before it comes. */
  delay: number;
}

/** A hand that swipes a word, again and again. The stylesheet moves it, so that meanwhile the game can rest. */
export function ShownSwipe({ letters, cells, color, turn, delay }: Props) {
  const [from, to] = endsOf(letters, cells);
  const way = paneBetween(from, to, Positioning.getValueInPixel(letters.game.sizes.line));
  const style = {
    '--from': `${from.x}px, ${from.y}px`,
    '--to': `${to.x}px, ${to.y}px`,
    '--turn-from': `${turn[0]}deg`,
    '--turn-to': `${turn[1]}deg`,
    '--length': `${way.width - way.height}px`,
    '--delay': `${delay}ms`,
    '--color': color,
  };
  return (
    <div class={css.swipe} data-key="shownSwipe" style={style}>
      <div class={css.way} style={styleOf(way)}>
        <div class={css.line} />
      </div>
      <img class={css.hand} src={QVThemes.url('ftue_glove.png')} alt="" />
    </div>
  );
}
