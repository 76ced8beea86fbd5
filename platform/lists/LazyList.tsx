import { computed, signal } from '@preact/signals';
import type { ComponentChildren, VNode } from 'preact';
import { useMemo, useState } from 'preact/hooks';
import { afterFrame } from '../clock.ts';
import { type Ref, whileShown } from '../refs.ts';
import css from './LazyList.module.css';
import { ScrollController } from './ScrollController.ts';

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
  /** Lies over the rows and scrolls with them. */
  children?: ComponentChildren;
}

/** A list that only makes the rows near its view. */
export function LazyList(props: LazyListProps) {
  const { count, row, length, scroll, isBottomUp, margin = 0, class: name = '', children } = props;
  const [own] = useState(() => ({ scroll: new ScrollController(), lengths: new Lengths() }));
  const position = scroll ?? own.scroll;
  const lengthOf = typeof length === 'function' ? length : (index: number) => length ?? own.lengths.of(index);
  const lengthOfAll = (from: number, to: number) => {
    let sum = 0;
    for (let index = from; index < to; index++) sum += lengthOf(index);
    return sum;
  };

  // Half a view more is made on either side, for a finger that scrolls fast.
  const first = useMemo(
    () =>
      computed(() => {
        const begin = position.offset - margin - position.viewLength / 2;
        let index = 0;
        for (let end = lengthOf(0); end < begin && index < count - 1; end += lengthOf(index)) index++;
        return index;
      }),
    [position, count, length, margin],
  ).value;
  let last = first;
  for (let room = 2 * position.viewLength + lengthOf(first); room > 0 && last < count; last++) room -= lengthOf(last);

  const side = position.axis === 'vertical' ? 'height' : 'width';
  // A row stays the same element while the list scrolls, so that it isn't drawn anew.
  const made = useMemo(() => new Map<number, VNode>(), [row, length]);
  const rows: VNode[] = [];
  for (let index = first; index < last; index++) {
    const size = length === undefined ? undefined : { [side]: `${lengthOf(index)}px` };
    const view = made.get(index) ?? (
      <Row key={index} index={index} row={row} style={size} watch={size ? undefined : own.lengths.watch} />
    );
    made.set(index, view);
    rows.push(view);
  }
  return (
    <div class={`${css.list} ${isBottomUp ? css.upward : ''} ${name}`} ref={position.ref}>
      <div class={css.content}>
        <div style={{ [side]: `${margin + lengthOfAll(0, first)}px` }} />
        {rows}
        <div style={{ [side]: `${margin + lengthOfAll(last, count)}px` }} />
        {children}
      </div>
    </div>
  );
}

interface RowProps extends Pick<LazyListProps, 'row'> {
  index: number;
  style?: Record<string, string>;
  watch?: Ref;
}

function Row({ index, row, style, watch }: RowProps) {
  return (
    <div class={css.row} style={style} ref={watch} data-row={index}>
      {row(index)}
    </div>
  );
}

/** The lengths of rows that are only known once these are drawn. Until then, a row counts as long as the average. */
class Lengths {
  private readonly known = signal<readonly number[]>([]);
  private average = 100;
  // A frame later: what changes with the measures may change them again.
  private readonly resizes = new ResizeObserver((rows) => afterFrame(() => this.learn(rows)));

  of(index: number): number {
    return this.known.value[index] ?? this.average;
  }

  private learn(rows: readonly ResizeObserverEntry[]): void {
    const known = [...this.known.peek()];
    for (const { target, borderBoxSize } of rows) {
      known[Number((target as HTMLElement).dataset.row)] = borderBoxSize[0]?.blockSize ?? 0;
    }
    const all = known.filter((length) => length !== undefined);
    this.average = all.reduce((sum, length) => sum + length, 0) / all.length;
    this.known.value = known;
  }

  readonly watch = whileShown((element) => {
    this.resizes.observe(element);
    return () => this.resizes.unobserve(element);
  });
}
