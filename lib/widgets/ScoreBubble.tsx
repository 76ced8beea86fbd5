import type { ComponentChildren } from 'preact';
import { Outline } from '../../platform/painting/Outline.tsx';
import type { Shape } from '../../platform/painting/shapes.ts';
import css from './ScoreBubble.module.css';

interface Props {
  /** Its tip points at what it belongs to: up, unless that lies below it. */
  pointsDown?: boolean;
  class?: string;
  children: ComponentChildren;
}

/** A number with its picture, on a card with a tip. */
export function ScoreBubble({ pointsDown = false, class: name = '', children }: Props) {
  return (
    <Outline
      shape={pointsDown ? turned : shape}
      fill="linear-gradient(#fff, #ecffff)"
      shadow="0 calc(8 * var(--px)) calc(10 * var(--px)) #00000040"
      class={`${css.bubble} ${pointsDown ? css.down : ''} ${name}`}
    >
      <div class={css.content}>{children}</div>
    </Outline>
  );
}

const shape: Shape = [
  [0.984, 0.291],
  [0.984, 0.905],
  [0.984, 0.945, 0.961, 0.977, 0.932, 0.977],
  [0.065, 0.977],
  [0.036, 0.977, 0.013, 0.945, 0.013, 0.905],
  [0.013, 0.291],
  [0.013, 0.251, 0.036, 0.218, 0.065, 0.218],
  [0.305, 0.218],
  [0.324, 0.218, 0.342, 0.209, 0.356, 0.192],
  [0.495, 0.025],
  [0.5, 0.019, 0.507, 0.019, 0.512, 0.025],
  [0.65, 0.192],
  [0.664, 0.209, 0.682, 0.218, 0.701, 0.218],
  [0.932, 0.218],
  [0.961, 0.218, 0.984, 0.251, 0.984, 0.291],
];
const turned: Shape = shape.map((piece) => piece.map((part) => 1 - part));
