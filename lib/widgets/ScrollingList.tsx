import { LazyList, type LazyListProps } from '../../platform/lists/LazyList.tsx';
import type { ScrollController } from '../../platform/lists/ScrollController.ts';
import { ScrollThumb } from '../../platform/lists/ScrollThumb.tsx';
import css from './ScrollingList.module.css';

/** Fills its place with a list of cards. While that moves, a thumb tells where it stands. */
export function ScrollingList<Item = number>(props: LazyListProps<Item> & { scroll: ScrollController }) {
  return (
    <>
      <LazyList {...props} />
      <div class={`${css.track} ${props.isBottomUp ? css.upward : ''}`}>
        <ScrollThumb class={css.thumb} scroll={props.scroll} />
      </div>
    </>
  );
}
