import { computed, signal, untracked } from '@preact/signals';
import type { ComponentChildren, RefObject, VNode } from 'preact';
import { useLayoutEffect, useMemo, useRef, useState } from 'preact/hooks';
import { afterFrame } from '../clock.ts';
import { type Ref, whileShown } from '../refs.ts';
import css from './LazyList.module.css';
import { ScrollController } from './ScrollController.ts';

export interface LazyListProps<Item = number> {
  count: number;
  row: (item: Item) => ComponentChildren;
  /** What the rows show, where these come and go: each row then stays the same wherever it moves. Otherwise their numbers. */
  items?: readonly Item[];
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
export function LazyList<Item = number>(props: LazyListProps<Item>) {
  const { count, row, items, length, scroll, isBottomUp, margin = 0, class: name = '', children } = props;
  const [own] = useState(() => ({ scroll: new ScrollController(), lengths: new Lengths() }));
  const position = scroll ?? own.scroll;
  const itemAt = (index: number) => (items ? items[index] : index) as Item;
  const lengthOf = typeof length === 'function' ? length : (index: number) => length ?? own.lengths.of(itemAt(index));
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
    [position, count, items, length, margin],
  ).value;
  let last = first;
  for (let room = 2 * position.viewLength + lengthOf(first); room > 0 && last < count; last++) room -= lengthOf(last);

  const side = position.axis === 'vertical' ? 'height' : 'width';
  // A row stays the same element while the list scrolls, so that it isn't drawn anew. On a screen of another size, all
  // have another length.
  const made = useMemo(() => new Map<Item, VNode>(), [row, length, length && lengthOf(0)]);
  const rows: VNode[] = [];
  for (let index = first; index < last; index++) {
    const size = length === undefined ? undefined : { [side]: `${lengthOf(index)}px` };
    const item = itemAt(index);
    const view = made.get(item) ?? (
      <Row key={item} item={item} row={row} style={size} watch={size ? undefined : own.lengths.watch(item)} />
    );
    made.set(item, view);
    rows.push(view);
  }
  const content = useRef<HTMLDivElement>(null);
  useKeptPlace(items, position, content, own.lengths);
  return (
    <div class={`${css.list} ${isBottomUp ? css.upward : ''} ${name}`} ref={position.ref}>
      <div class={css.content} ref={content}>
        <div style={{ [side]: `${margin + lengthOfAll(0, first)}px` }} />
        {rows}
        <div style={{ [side]: `${margin + lengthOfAll(last, count)}px` }} />
        {children}
      </div>
    </div>
  );
}

/**
 * When rows come or go before those that the player looks at, or turn out longer than the average, these stay where they
 * are. Not every browser sees to it.
 */
function useKeptPlace(
  items: unknown,
  position: ScrollController,
  content: RefObject<HTMLElement | null>,
  lengths: Lengths,
): void {
  const known = lengths.known.value;
  const drawn = useRef({ items, known });
  const isNew = drawn.current.items !== items || drawn.current.known !== known;
  const isAway = isNew && untracked(() => position.offset > 0);
  const middle = position.viewLength / 2;
  const row = isAway ? rowAt(content.current, middle) : undefined;
  const top = row?.getBoundingClientRect().top ?? 0;
  useLayoutEffect(() => {
    drawn.current = { items, known };
    if (!row?.isConnected) return;
    position.follow(row.getBoundingClientRect().top - top);
    // What has come may now be too far away to be drawn, and would never be measured.
    lengths.measure(content.current?.children);
  }, [items, known]);
}

/** The row that far below the upper edge of the list's view. */
function rowAt(content: HTMLElement | null, depth: number): Element | undefined {
  const top = content?.parentElement?.getBoundingClientRect().top ?? 0;
  const isThere = (row: Element) => {
    const { bottom, top: begin } = row.getBoundingClientRect();
    return begin <= top + depth && bottom > top + depth;
  };
  return [...(content?.children ?? [])].find((row) => row.classList.contains(css.row ?? '') && isThere(row));
}

interface RowProps<Item> extends Pick<LazyListProps<Item>, 'row'> {
  item: Item;
  style?: Record<string, string>;
  watch?: Ref;
}

function Row<Item>({ item, row, style, watch }: RowProps<Item>) {
  return (
    <div class={css.row} style={style} ref={watch} data-row={typeof item === 'number' ? item : ''}>
      {row(item)}
    </div>
  );
}

/** The lengths of rows that are only known once these are drawn. Until then, a row counts as long as the average. */
class Lengths {
  readonly known = signal<ReadonlyMap<unknown, number>>(new Map());
  private average = 100;
  private readonly shown = new WeakMap<Element, unknown>();
  // A frame later: what changes with the measures may change them again.
  private readonly resizes = new ResizeObserver((rows) =>
    afterFrame(() => this.learn(rows.map(({ target, borderBoxSize: [size] }) => [target, size?.blockSize ?? 0]))),
  );

  of(item: unknown): number {
    return this.known.value.get(item) ?? this.average;
  }

  /** Learns at once what isn't known yet. */
  measure(elements: Iterable<Element> = []): void {
    const rows = [...elements].filter((row) => this.shown.has(row) && !this.known.peek().has(this.shown.get(row)));
    if (rows.length > 0) this.learn(rows.map((row) => [row, row.getBoundingClientRect().height]));
  }

  private learn(rows: [row: Element, length: number][]): void {
    const known = new Map(this.known.peek());
    if (rows.every(([row, length]) => known.get(this.shown.get(row)) === length)) return;
    for (const [row, length] of rows) known.set(this.shown.get(row), length);
    this.average = [...known.values()].reduce((sum, length) => sum + length, 0) / known.size;
    this.known.value = known;
  }

  watch(item: unknown): Ref {
    return whileShown((element) => {
      this.shown.set(element, item);
      this.resizes.observe(element);
      return () => this.resizes.unobserve(element);
    });
  }
}
