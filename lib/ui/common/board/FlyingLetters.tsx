import { moves } from '../../../../platform/motion/moves.ts';
import { mix, type Point } from '../../../../platform/motion/tweens.ts';
import { Vector } from '../../../../platform/vector/Vector.tsx';
import * as Positioning from '../../../coreQV/supplemental/Positioning.ts';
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
  const { word, from, to, fontSize } = flight;
  const shrunk = fontSize / Positioning.getValueInPixel(board.sizes.font) || 1;
  const middle = to[Math.round((word.length + 1) / 2) - 1];
  return (
    <>
      <div ref={moves({ opacity: () => flight.letterOpacity() })}>
        {[...word].map((letter, i) => (
          <Letter
            key={i}
            letter={letter}
            from={from[i]}
            to={to[i]}
            way={() => flight.way()}
            scale={() => mix(1, shrunk, flight.way())}
          />
        ))}
      </div>
      {flight.hasStars.value && middle && <Stars at={middle} />}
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
      {flight.hasStars.value && <Stars at={flight.to} />}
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
  const transform = () => {
    const [x, y] = [mix(from.x, to.x, way()), mix(from.y, to.y, way())];
    return `translate(${x}px, ${y}px) scale(${scale()})`;
  };
  return (
    <b class={css.letter} ref={moves({ transform })}>
      {letter}
    </b>
  );
}

function Stars({ at }: { at: Point }) {
  return (
    <div class={css.stars} style={{ left: `${at.x}px`, top: `${at.y}px` }}>
      <Vector name="star_burst" animation="Star_Burst_Effect" />
    </div>
  );
}
