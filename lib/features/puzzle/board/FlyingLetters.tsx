import { useState } from 'preact/hooks';
import { size } from '../../../../platform/frame.ts';
import { moves } from '../../../../platform/motion/moves.ts';
import type { Sketch } from '../../../../platform/painting/Drawing.ts';
import { sketched } from '../../../../platform/painting/sketched.ts';
import { Vector } from '../../../../platform/vector/Vector.tsx';
import * as Positioning from '../../../core/Positioning.ts';
import type { Board } from './Board.ts';
import css from './FlyingLetters.module.css';
import type { Place } from './StarBursts.ts';

/** The letters of found words, on their way to where they are collected. For a layer that covers the screen. */
export function FlyingLetters({ board }: { board: Board }) {
  const [letters] = useState(() => sketched(() => sketchOf(board)));
  return (
    <>
      <div class={css.letters} ref={letters} />
      {board.stars.places.value.map((place) => (
        <Stars key={place} {...place} />
      ))}
    </>
  );
}

function sketchOf(board: Board): Sketch {
  const { width, height } = size.value;
  const unit = devicePixelRatio;
  return {
    width: Math.round(width * unit),
    height: Math.round(height * unit),
    unit,
    font: `900 ${Positioning.getValueInPixel(board.sizes.font) * unit}px Lato`,
    tilt: 0,
    swelling: 0,
    lines: [],
    letters: [...board.flyingAnswers.value, ...board.flyingBonusWords.value]
      .flatMap((flight) => flight.letters())
      .map((letter, number) => ({ ...letter, number, scale: 1 })),
  };
}

function Stars({ player, middle }: Place) {
  const [motion] = useState(() => moves({ transform: () => `translate(${middle.value.x}px, ${middle.value.y}px)` }));
  return (
    <div class={css.stars} ref={motion}>
      <Vector name="star_burst" player={player} />
    </div>
  );
}
