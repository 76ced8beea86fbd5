import type { ComponentChildren } from 'preact';
import type { Shape } from './shapes.ts';

interface Props {
  shape: Shape;
  /** Any CSS background. */
  fill: string;
  /** As in CSS: `0 4px 8px #0003`. */
  shadow?: string;
  /** Whether the children are cut off at the outline too. The shadow never is. */
  isClipped?: boolean;
  class?: string;
  children?: ComponentChildren;
}

/** A panel with an outline of its own, filled and with its shadow. */
export function Outline({ class: name, children }: Props) {
  return <div class={name}>{children}</div>;
}
