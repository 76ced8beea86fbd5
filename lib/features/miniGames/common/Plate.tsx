import { useState } from 'preact/hooks';
import { refs } from '../../../../platform/refs.ts';
import * as QVGestureDetector from '../../../widgets/QVGestureDetector.ts';
import { Frost } from './Frost.tsx';
import type { LetterPlate } from './LetterPlate.ts';
import css from './Plate.module.css';
import { tileRef } from './tileRef.ts';
import { Way } from './Way.tsx';

interface Props {
  plate: LetterPlate;
  /** Of the line. The tiles take `--lit` and `--pick` from the screen. */
  color: string;
  /** The picture behind it. */
  scenery: string | undefined;
}

/** A round plate of letters, at the lower end of a screen. */
export function Plate({ plate, color, scenery }: Props) {
  const { tile, font, line } = plate.size;
  const { picker: letters } = plate;
  const [tiles] = useState(() => letters.letters.map((_, i) => tileRef(letters, i, css.selected)));
  const [touch] = useState(() => refs(QVGestureDetector.onePointer, QVGestureDetector.pan(letters.handlers)));
  return (
    <div class={css.plate} style={{ '--tile': tile, '--font': font }}>
      <Frost picture={scenery} />
      <i class={css.glass} />
      <div class={css.ring} data-key="letterPlate" ref={touch}>
        <Way letters={letters} color={color} thickness={line} reach={{ across: 720, up: 900, down: 570 }} />
        {letters.letters.map((letter, i) => (
          <b key={i} data-key={`plate_letter_${i}_${letter}`} class={css.tile} ref={tiles[i]}>
            {letter}
          </b>
        ))}
      </div>
    </div>
  );
}
