import { useState } from 'preact/hooks';
import type { Sketch } from '../../../../platform/painting/Drawing.ts';
import { sketched } from '../../../../platform/painting/sketched.ts';
import type { LetterPicker } from './LetterPicker.ts';
import css from './Way.module.css';

interface Props {
  letters: LetterPicker;
  color: string;
  /** In units of the letters, as all that follows. */
  thickness: number;
  /** How far from their middle a finger is followed: to both sides, up and down. */
  reach: { across: number; up: number; down: number };
}

/** The line from letter to letter and on to the finger. It is painted in a worker: the page is free for touches. */
export function Way({ letters, color, thickness, reach }: Props) {
  const [way] = useState(() => sketched(() => sketchOf({ letters, color, thickness, reach })));
  const { across, up, down } = reach;
  const unit = letters.layout.unit();
  const style = {
    width: `${2 * across * unit}px`,
    height: `${(up + down) * unit}px`,
    margin: `${-up * unit}px ${-across * unit}px`,
  };
  return <div class={css.way} style={style} ref={way} />;
}

function sketchOf({ letters, color, thickness, reach: { across, up, down } }: Props): Sketch {
  const { layout, selected, finger } = letters;
  const unit = layout.unit() * devicePixelRatio;
  const places = selected.value.map((tile) => layout.placeOf(tile));
  if (finger.value && places.length > 0) places.push(finger.value);
  const points = places.map(({ x, y }) => ({ x: x + across, y: y + up }));
  return {
    width: Math.round(2 * across * unit),
    height: Math.round((up + down) * unit),
    unit,
    font: '',
    tilt: 0,
    swelling: 0,
    lines: points.slice(1).map((to, i) => ({ from: points[i], to, width: thickness, color })),
    letters: [],
  };
}
