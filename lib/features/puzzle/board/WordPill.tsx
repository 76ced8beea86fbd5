import { useState } from 'preact/hooks';
import { moves } from '../../../../platform/motion/moves.ts';
import type { Board } from './Board.ts';
import { colorsOf } from './lineColors.ts';
import css from './WordPill.module.css';

/** The word under the finger, above the letters. */
export function WordPill({ board: { label, sizes } }: { board: Board }) {
  const [motion] = useState(() => ({
    place: moves({
      transform: () => `translateX(calc(${label.offset()} * var(--w)))`,
      opacity: () => (label.text.value ? label.opacity() : 0),
    }),
    pill: moves({
      transform: () => `scale(${label.scale()})`,
      draw: ({ style }) => {
        style.background = colorsOf(label.color.value).swipe;
      },
    }),
  }));
  return (
    <div class={css.place} style={{ '--size': Math.min(1.2 * sizes.font, 110) }} ref={motion.place}>
      <b class={css.pill} ref={motion.pill}>
        {label.text}
      </b>
    </div>
  );
}
