import { useState } from 'preact/hooks';
import { refs } from '../../../../platform/refs.ts';
import * as QVGestureDetector from '../../../widgets/QVGestureDetector.ts';
import { Frost } from '../common/Frost.tsx';
import type { LetterPicker } from '../common/LetterPicker.ts';
import { tileRef } from '../common/tileRef.ts';
import { Way } from '../common/Way.tsx';
import css from './Blocks.module.css';

interface Props {
  letters: LetterPicker;
  pointsOf(letter: string): number;
  scenery: string | undefined;
}

/** Letters as blocks on a tray, which stays as it is when they turn. */
export function Blocks({ letters, pointsOf, scenery }: Props) {
  const [tiles] = useState(() => letters.letters.map((_, i) => tileRef(letters, i, css.selected)));
  const [touch] = useState(() => refs(QVGestureDetector.onePointer, QVGestureDetector.pan(letters.handlers)));
  return (
    <div class={css.blocks} data-key="letterBlock" ref={touch}>
      <div class={css.tray}>
        <Frost picture={scenery} />
      </div>
      <Way letters={letters} color="#734ddb" thickness={46} reach={{ across: 720, up: 1100, down: 720 }} />
      {letters.letters.map((letter, i) => (
        <div key={i} data-key={`block_letter_${i}_${letter}`} class={css.place} ref={tiles[i]}>
          <b class={css.tile}>
            {letter}
            <small>{pointsOf(letter)}</small>
          </b>
        </div>
      ))}
    </div>
  );
}
