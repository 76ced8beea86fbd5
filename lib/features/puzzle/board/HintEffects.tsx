import { Vector } from '../../../../platform/vector/Vector.tsx';
import * as Positioning from '../../../core/Positioning.ts';
import * as Util from '../../../core/Util/index.ts';
import type { Board } from './Board.ts';
import type { Gust } from './Gust.ts';
import css from './HintEffects.module.css';
import type { ShownLetter } from './ShownLetter.ts';

/** Sparks of the hints, and letters in the wind that blows over their panel. */
export function HintEffects({ board }: { board: Board }) {
  const { letters, gust } = board.hints;
  return (
    <div class={css.layer} style={{ '--font': board.sizes.font, '--panel': board.sizes.panel }}>
      {letters.value.map((letter) => (
        <Sparks key={letter} letter={letter} board={board} />
      ))}
      {gust.value && <Wind gust={gust.value} top={Util.getPositions(board.letterMatrixKey).y} />}
    </div>
  );
}

/** They fly where the letter appears: in its box, or on the grid. */
function Sparks({ letter: { hinted, hasSparks }, board }: { letter: ShownLetter; board: Board }) {
  if (!hasSparks.value) return null;
  const { word, cell, letter } = hinted;
  const box = letter === undefined ? undefined : board.answerWordKeys[word][letter];
  const [onGrid] = board.letters.centersOf([cell]);
  const { x, y } = box ? Util.getMidPositions(box) : onGrid;
  const side = box ? 6.72 * Util.getSizes(box).height : Positioning.getValueInPixel(12 * board.sizes.font);
  return (
    <div class={css.sparks} style={{ left: `${x}px`, top: `${y}px`, width: `${side}px` }}>
      <Vector name="burst_hint_effect" animation="Burst_Hint_Effect" />
    </div>
  );
}

function Wind({ gust, top }: { gust: Gust; top: number }) {
  return (
    <>
      <div class={css.wind} style={{ top: `${top}px` }}>
        <Vector name="wind_hint_effect" animation="Wind_Effect_Animation" fit="fill" />
      </div>
      {gust.leaves.map(({ letter, ref }, i) => (
        <span key={i} class={css.leaf} ref={ref}>
          {letter}
        </span>
      ))}
    </>
  );
}
