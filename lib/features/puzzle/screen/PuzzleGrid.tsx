import { useState } from 'preact/hooks';
import { moves } from '../../../../platform/motion/moves.ts';
import { refs } from '../../../../platform/refs.ts';
import { LetterGrid } from '../../../widgets/letters/LetterGrid.tsx';
import type { Board } from '../board/Board.ts';
import { WordPill } from '../board/WordPill.tsx';
import type { Passage } from './Passage.ts';
import css from './PuzzleGrid.module.css';

interface Props {
  board: Board;
  passage: Passage;
}

/** The letters on their panel. */
export function PuzzleGrid({ board, passage }: Props) {
  const [motion] = useState(() => motionOf(board, passage));
  return (
    <div class={css.panel} style={{ '--panel': board.sizes.panel }} ref={motion.panel}>
      <div class={css.plate} ref={passage.fading} />
      <div class={css.letters} ref={motion.letters}>
        <LetterGrid letters={board.letters} fade={() => (passage.showGridLines.value ? passage.entryFade() : 1)} />
      </div>
      <div ref={passage.effects}>
        <WordPill board={board} />
      </div>
    </div>
  );
}

function motionOf(board: Board, passage: Passage) {
  return {
    panel: refs(
      board.letterMatrixKey.ref,
      moves({
        transform: () => {
          const { turn, slide, scale } = passage.gridExit();
          return `translate(${100 * board.hints.gridSway()}%, ${100 * slide}%) rotate(${turn}turn) scale(${scale})`;
        },
      }),
    ),
    letters: moves({ opacity: () => (passage.showGridLines.value ? 1 : passage.entryFade()) }),
  };
}
