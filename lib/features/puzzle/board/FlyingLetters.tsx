import { useState } from 'preact/hooks';
import { size } from '../../../../platform/frame.ts';
import type { Sketch } from '../../../../platform/painting/Drawing.ts';
import { sketched } from '../../../../platform/painting/sketched.ts';
import { Vector } from '../../../../platform/vector/Vector.tsx';
import * as Positioning from '../../../core/Positioning.ts';
import type { Board } from './Board.ts';
import type { FlyingAnswer } from './FlyingAnswer.ts';
import type { FlyingBonusWord } from './FlyingBonusWord.ts';
import css from './FlyingLetters.module.css';

/** The letters of found words, on their way to where they are collected. For a layer that covers the screen. */
export function FlyingLetters({ board }: { board: Board }) {
  const [letters] = useState(() => sketched(() => sketchOf(board)));
  return (
    <>
      <div class={css.letters} ref={letters} />
      {flightsOf(board).map((flight) => (
        <Stars key={flight} flight={flight} />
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
    letters: flightsOf(board)
      .flatMap((flight) => flight.letters())
      .map((letter, number) => ({ ...letter, number, scale: 1 })),
  };
}

function flightsOf(board: Board): (FlyingAnswer | FlyingBonusWord)[] {
  return [...board.flyingAnswers.value, ...board.flyingBonusWords.value];
}

function Stars({ flight }: { flight: FlyingAnswer | FlyingBonusWord }) {
  const { landing } = flight;
  if (!flight.hasStars.value || !landing) return null;
  return (
    <div class={css.stars} style={{ left: `${landing.x}px`, top: `${landing.y}px` }}>
      <Vector name="star_burst" animation="Star_Burst_Effect" />
    </div>
  );
}
