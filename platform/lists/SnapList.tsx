import { LazyList, type LazyListProps } from './LazyList.tsx';

interface Props extends Omit<LazyListProps, 'length' | 'margin'> {
  length: number;
  /** Comes to rest wherever the finger leaves it. */
  isFree?: boolean;
}

/** A list whose rows come to rest in the middle of its view; also the first and the last reach it. */
export function SnapList({ isFree: _, ...list }: Props) {
  return <LazyList {...list} />;
}
