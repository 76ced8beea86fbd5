import type { ComponentChildren } from 'preact';
import { useCallback } from 'preact/hooks';
import { LazyList } from '../../../../platform/lists/LazyList.tsx';
import type { ScrollController } from '../../../../platform/lists/ScrollController.ts';
import { easeInOut } from '../../../../platform/motion/curves.ts';
import { moves } from '../../../../platform/motion/moves.ts';
import { refs } from '../../../../platform/refs.ts';
import { tap } from '../../../../platform/touch.ts';
import css from './ScrollSnapList.module.css';

interface Props {
  count: number;
  /** How much of the list's length a card takes, in pixels. */
  itemSize: number;
  /** A horizontal one. It begins at `itemSize` times the card that stands in the middle at first. */
  scroll: ScrollController;
  /** Must stay the same function for as long as the cards do. */
  card: (index: number) => ComponentChildren;
  class?: string;
  /** Lies over the cards and scrolls with them. */
  children?: ComponentChildren;
}

/** How much smaller a card is for each place between it and the middle, and at most. */
const SHRINKING = 0.2625;
const MOST_SHRINKING = 0.4;

/** Cards side by side, the one in the middle at its full size. A touch brings another one there. */
export function ScrollSnapList({ itemSize, scroll, card, ...list }: Props) {
  const row = useCallback(
    (index: number) => {
      const size = () => 1 - Math.min(SHRINKING * Math.abs(index - scroll.offset / itemSize), MOST_SHRINKING);
      const center = () => scroll.animateTo(index * itemSize, { duration: 500, curve: easeInOut });
      return (
        <div class={css.card} ref={refs(moves({ scale: size }), tap({ takesStrays: true, up: center }))}>
          {card(index)}
        </div>
      );
    },
    [itemSize, scroll, card],
  );
  // Also the first and the last card reach the middle.
  const margin = (scroll.viewLength - itemSize) / 2;
  return <LazyList {...list} length={itemSize} scroll={scroll} row={row} margin={margin} />;
}
