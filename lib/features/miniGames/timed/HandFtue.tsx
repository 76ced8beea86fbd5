import { useState } from 'preact/hooks';
import { moves } from '../../../../platform/motion/moves.ts';
import css from './HandFtue.module.css';
import type { Round } from './Round.ts';

/** Shows new players how to join letters. */
export function HandFtue({ letters, picture }: { letters: Round['letters']; picture: string | undefined }) {
  const [hand] = useState(() =>
    moves({
      transform() {
        const { x, y } = letters.placeOf(letters.hand.value ?? 0);
        return `translate(${x}px, ${y}px)`;
      },
    }),
  );
  return letters.hand.value === undefined ? null : <img class={css.hand} src={picture} alt="" ref={hand} />;
}
