import { useState } from 'preact/hooks';
import { moves } from '../../../../platform/motion/moves.ts';
import { mix, type Point } from '../../../../platform/motion/tweens.ts';
import { Vector } from '../../../../platform/vector/Vector.tsx';
import * as Positioning from '../../../core/Positioning.ts';
import type { Board } from './Board.ts';
import type { FlyingAnswer } from './FlyingAnswer.ts';
import type { FlyingBonusWord } from './FlyingBonusWord.ts';
import css from './FlyingLetters.module.css';

/** The letters of found words, on their way to where they are collected. For a layer that covers the screen. */
export function FlyingLetters({ board }: { board: Board }) {
  return (
    <div class={css.letters} style={{ '--font': board.sizes.font }}>
      {board.flyingAnswers.value.map((flight) => (
        <Answer key={flight} flight={flight} board={board} />
      ))}
      {board.flyingBonusWords.value.map((flight) => (
        <BonusWord key={flight} flight={flight} />
      ))}
    </div>
  );
}

function Answer({ flight, board }: { flight: FlyingAnswer; board: Board }) {
  const { word, from, to, fontSize, way } = flight;
  const shrunk = fontSize / Positioning.getValueInPixel(board.sizes.font) || 1;
  const [fade] = useState(() => moves({ opacity: () => flight.letterOpacity() }));
  return (
    <>
      <div ref={fade}>
        {[...word].map((letter, i) => (
          <Letter
            key={i}
            letter={letter}
            from={from[i]}
            to={to[i]}
            way={() => way.value}
            scale={() => mix(1, shrunk, way.value)}
          />
        ))}
      </div>
      <Stars flight={flight} at={to[Math.round((word.length + 1) / 2) - 1]} />
    </>
  );
}

function BonusWord({ flight }: { flight: FlyingBonusWord }) {
  return (
    <>
      {[...flight.word].map((letter, i) => (
        <Letter
          key={i}
          letter={letter}
          from={flight.from[i]}
          to={flight.to}
          way={() => flight.way()}
          scale={() => flight.letterScale()}
        />
      ))}
      <Stars flight={flight} at={flight.to} />
    </>
  );
}

interface Flying {
  letter: string;
  from?: Point;
  to?: Point;
  way: () => number;
  scale: () => number;
}

/** From middle to middle. */
function Letter({ letter, from = { x: 0, y: 0 }, to = from, way, scale }: Flying) {
  const [flight] = useState(() =>
    moves({
      transform: () => {
        const come = way();
        return `translate(${mix(from.x, to.x, come)}px, ${mix(from.y, to.y, come)}px) scale(${scale()})`;
      },
    }),
  );
  return (
    <b class={css.letter} ref={flight}>
      {letter}
    </b>
  );
}

function Stars({ flight, at }: { flight: FlyingAnswer | FlyingBonusWord; at?: Point }) {
  if (!flight.hasStars.value || !at) return null;
  return (
    <div class={css.stars} style={{ left: `${at.x}px`, top: `${at.y}px` }}>
      <Vector name="star_burst" animation="Star_Burst_Effect" />
    </div>
  );
}
