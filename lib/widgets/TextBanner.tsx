import type { ComponentChildren } from 'preact';
import { Outline } from '../../platform/painting/Outline.tsx';
import type { Shape } from '../../platform/painting/shapes.ts';
import css from './TextBanner.module.css';

interface Props {
  /** From left to right. */
  gradientColors: readonly [string, string];
  /** Gives it its size, and its text another one than 4/7 of a banner 154 high. */
  class: string;
  children: ComponentChildren;
}

/** A title on a ribbon with notched ends. */
export function TextBanner({ gradientColors, class: name, children }: Props) {
  const fill = `linear-gradient(#fff0 85%, #0003), linear-gradient(90deg, ${gradientColors.join()})`;
  return (
    <Outline shape={outroBanner} fill={fill} shadow="0 calc(4 * var(--px)) calc(4 * var(--px)) #0003" class={name}>
      <div class={css.text}>{children}</div>
    </Outline>
  );
}

const outroBanner: Shape = [
  [0.9913, 0],
  [0.0086, 0],
  [0.0023, 0, -0.0015, 0.0455, 0.0019, 0.0801],
  [0.0445, 0.5138],
  [0.0025, 0.9188],
  [-0.0011, 0.9533, 0.0027, 1, 0.009, 1],
  [0.9909, 1],
  [0.9971, 1, 1.0009, 0.9557, 0.9977, 0.9211],
  [0.9601, 0.5138],
  [0.9982, 0.0778],
  [1.0012, 0.0432, 0.9974, 0, 0.9913, 0],
];
