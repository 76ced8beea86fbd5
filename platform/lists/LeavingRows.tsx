import type { ComponentChildren } from 'preact';
import type { AnimationController } from '../motion/AnimationController.ts';

interface Props<Item> {
  items: readonly Item[];
  keyOf: (item: Item) => string | number;
  /** `presence` is 1, and runs to 0 while a row whose item has gone leaves. */
  row: (item: Item, presence: AnimationController) => ComponentChildren;
  /** How long a row takes to leave, in ms. */
  duration?: number;
}

/** Rows that stay for a moment when their item goes, to leave with an animation. */
export function LeavingRows<Item>(_props: Props<Item>) {
  return null;
}
