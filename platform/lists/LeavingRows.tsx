import { signal } from '@preact/signals';
import { type ComponentChildren, Fragment } from 'preact';
import { useLayoutEffect } from 'preact/hooks';
import type { AnimationController } from '../motion/AnimationController.ts';
import { Owner, useOwned } from '../Owner.ts';

interface Props<Item> {
  items: readonly Item[];
  keyOf: (item: Item) => string | number;
  /** `presence` is 1, and runs to 0 while a row whose item has gone leaves. */
  row: (item: Item, presence: AnimationController) => ComponentChildren;
  /** How long a row takes to leave, in ms. */
  duration?: number;
}

interface Row<Item> {
  readonly key: string | number;
  readonly presence: AnimationController;
  item: Item;
  isLeaving: boolean;
}

class Rows<Item> extends Owner {
  private rows: Row<Item>[] = [];
  private readonly gone = signal(0);

  /** A row that leaves keeps its place behind the one that it stood behind. */
  with({ items, keyOf, duration = 300 }: Props<Item>): readonly Row<Item>[] {
    this.gone.value;
    const old = this.rows;
    this.rows = items.map((item) => {
      const key = keyOf(item);
      const known = old.find((row) => row.key === key);
      const row = known ?? { key, item, presence: this.controller(duration, { value: 1 }), isLeaving: false };
      return Object.assign(row, { item, isLeaving: false });
    });
    for (const [i, row] of old.entries()) {
      if (this.rows.includes(row)) continue;
      row.isLeaving = true;
      this.rows.splice(this.rows.findIndex((other) => other === old[i - 1]) + 1, 0, row);
    }
    return this.rows;
  }

  move(): void {
    for (const row of this.rows) {
      const isOnWay = row.presence.status === 'reverse';
      if (row.isLeaving && !isOnWay) row.presence.reverse().then(() => this.drop(row));
      if (!row.isLeaving && isOnWay) row.presence.forward();
    }
  }

  private drop(row: Row<Item>): void {
    this.rows = this.rows.filter((other) => other !== row);
    this.gone.value++;
  }
}

/** Rows that stay for a moment when their item goes, to leave with an animation. */
export function LeavingRows<Item>(props: Props<Item>) {
  const state = useOwned(() => new Rows<Item>());
  useLayoutEffect(() => state.move());
  return state.with(props).map(({ key, item, presence }) => <Fragment key={key}>{props.row(item, presence)}</Fragment>);
}
