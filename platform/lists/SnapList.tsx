import { useLayoutEffect, useState } from 'preact/hooks';
import { easeInOut } from '../motion/curves.ts';
import { LazyList, type LazyListProps } from './LazyList.tsx';
import { ScrollController } from './ScrollController.ts';

interface Props extends Omit<LazyListProps, 'length' | 'margin'> {
  length: number;
  /** Comes to rest wherever the finger leaves it. */
  isFree?: boolean;
}

/** A list whose rows come to rest in the middle of its view; also the first and the last reach it. */
export function SnapList({ isFree, scroll, ...list }: Props) {
  const { length } = list;
  const [own] = useState(() => new ScrollController());
  const position = scroll ?? own;
  useLayoutEffect(() => {
    if (isFree) return;
    return position.onScroll((event) => {
      const middle = Math.round(position.offset / length) * length;
      // Browsers leave a list on whole pixels.
      if (event === 'end' && Math.abs(position.offset - middle) > 1) {
        position.animateTo(middle, { duration: 300, curve: easeInOut });
      }
    });
  }, [position, length, isFree]);
  return <LazyList {...list} scroll={position} margin={(position.viewLength - length) / 2} />;
}
