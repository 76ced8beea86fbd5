import type { ComponentChildren } from 'preact';
import { Vector } from '../../../../platform/vector/Vector.tsx';
import * as Util from '../../../core/Util/index.ts';
import type { Board } from '../board/Board.ts';
import { FlyingLetters } from '../board/FlyingLetters.tsx';
import css from './WordEffects.module.css';

interface Props {
  board: Board;
  children?: ComponentChildren;
}

/** Everything that answers a found word: its letters on their way, what else it brings, and praise. */
export function WordEffects({ board, children }: Props) {
  return (
    <div class={css.layer}>
      <FlyingLetters board={board} />
      {children}
      <Praise board={board} />
    </div>
  );
}

function Praise({ board }: { board: Board }) {
  const name = board.praise.value;
  if (!name) return null;
  return (
    <div class={css.praise} style={{ top: `${Util.getPositions(board.letterMatrixKey).y}px` }}>
      <Vector name="puzzle_gratification" animation={name} />
    </div>
  );
}
