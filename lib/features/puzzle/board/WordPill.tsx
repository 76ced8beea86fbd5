import { useState } from 'preact/hooks';
import type { Sketch } from '../../../../platform/painting/Drawing.ts';
import { sketched } from '../../../../platform/painting/sketched.ts';
import * as Positioning from '../../../core/Positioning.ts';
import type { Board } from './Board.ts';
import { colorsOf } from './lineColors.ts';
import css from './WordPill.module.css';

/** The word under the finger, above the letters. It is painted like what moves on them. */
export function WordPill({ board }: { board: Board }) {
  const [pill] = useState(() => sketched(() => sketchOf(board)));
  return <div class={css.pill} style={{ '--size': sizeOf(board) }} ref={pill} />;
}

function sizeOf({ sizes }: Board): number {
  return Math.min(1.2 * sizes.font, 110);
}

function sketchOf(board: Board): Sketch {
  const { label } = board;
  const height = Positioning.getDefaultHeightDim(sizeOf(board));
  const across = Positioning.getDefaultWidthDim(1);
  const [width, room] = [1440 * across, 1.5 * height];
  const scale = label.scale();
  const middle = { x: width / 2 + label.offset() * across, y: room / 2 };
  const text = { number: 0, letter: label.text.value, middle, scale: 1, size: scale, color: '#fff' };
  const opacity = text.letter ? label.opacity() : 0;
  return {
    width: Math.round(width * devicePixelRatio),
    height: Math.round(room * devicePixelRatio),
    unit: devicePixelRatio,
    font: `700 ${0.75 * height * devicePixelRatio}px Lato`,
    tilt: 0,
    swelling: 0,
    opacity,
    lines: opacity ? layersOf(colorsOf(label.color.value).swipe).map(layer) : [],
    letters: opacity ? [text] : [],
  };

  function layer({ top, bottom, color }: Layer): Sketch['lines'][number] {
    const pixel = Positioning.getValueInPixel(1);
    const thickness = height - (top + bottom) * pixel;
    const reach = (scale * (154 * across - thickness)) / 2;
    const y = middle.y + (scale * (top - bottom) * pixel) / 2;
    const [from, to] = [middle.x - reach, middle.x + reach].map((x) => ({ x, y }));
    return { from, to, width: scale * thickness, color, text };
  }
}

interface Layer {
  /** How far from the pill's edges, in units of the design. */
  top: number;
  bottom: number;
  color: string;
}

/** Light falls on the pill from above: it has a bright upper edge, a dark lower one, and a shadow. */
function layersOf(color: string): Layer[] {
  return [
    { top: 4, bottom: -4, color: '#0004' },
    { top: 0, bottom: 0, color },
    { top: 0, bottom: 0, color: '#1d243333' },
    { top: 0, bottom: 7, color },
    { top: 0, bottom: 7, color: '#fff6' },
    { top: 5, bottom: 7, color },
  ];
}
