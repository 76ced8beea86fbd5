import { Vector } from '../../../../platform/vector/Vector.tsx';
import * as Util from '../../../core/Util/index.ts';
import { WordNudges } from '../../tutorials/WordNudges.tsx';
import { FlyingLetters } from '../board/FlyingLetters.tsx';
import type { Shown } from './GameScreenState.ts';
import { RewardFlights } from './RewardFlights.tsx';
import css from './WordEffects.module.css';

/** Everything that answers a found word: its letters on their way, what it brings, and praise. */
export function WordEffects({ screen, board }: Shown) {
  return (
    <div class={css.layer}>
      <FlyingLetters board={board} />
      <RewardFlights screen={screen} board={board} />
      <Praise screen={screen} board={board} />
      <WordNudges board={board} />
    </div>
  );
}

function Praise({ screen, board }: Shown) {
  const name = board.praise.value;
  if (!name) return null;
  return (
    <div class={css.praise} style={{ top: `${Util.getPositions(screen.letterMatrixKey).y}px` }}>
      <Vector name="puzzle_gratification" animation={name} />
    </div>
  );
}
