import type { ComponentChildren } from 'preact';
import css from './Outline.module.css';
import { clipOf, type Shape } from './shapes.ts';

interface Props {
  shape: Shape;
  /** Any CSS background. */
  fill: string;
  /** As for CSS's `drop-shadow`, whose blur is half of a `box-shadow`'s: `0 4px 4px #0003`. */
  shadow?: string;
  class?: string;
  children?: ComponentChildren;
}

/** A panel with an outline of its own, filled and with its shadow. */
export function Outline({ shape, fill, shadow, class: name = '', children }: Props) {
  return (
    <div class={`${css.panel} ${name}`}>
      <div class={css.shadow} style={shadow && { filter: `drop-shadow(${shadow})` }}>
        <div class={css.face} style={{ background: fill, clipPath: clipOf(shape) }} />
      </div>
      {children}
    </div>
  );
}
