import type { ComponentChildren } from 'preact';
import type { ScrollController } from './ScrollController.ts';

export interface LazyListProps {
  count: number;
  row: (index: number) => ComponentChildren;
  /** How long a row is, in pixels. Without it, rows are measured. */
  length?: number | ((index: number) => number);
  scroll?: ScrollController;
  /** Whether the first row stands at the bottom. */
  isBottomUp?: boolean;
  /** Empty space before the first and after the last row, in pixels. */
  margin?: number;
  class?: string;
}

/** A list that only makes the rows near its view. */
export function LazyList({ class: name }: LazyListProps) {
  return <div class={name} />;
}
