import { useState } from 'preact/hooks';
import { moves } from '../../../../platform/motion/moves.ts';
import { refs } from '../../../../platform/refs.ts';
import * as GameUIController from '../../../game/GameUIController.ts';
import { LetterGrid } from '../board/LetterGrid.tsx';
import { WordPill } from '../board/WordPill.tsx';
import type { Shown } from './GameScreenState.ts';
import css from './PuzzleGrid.module.css';

/** The letters on their panel. */
export function PuzzleGrid({ screen, board }: Shown) {
  const [motion] = useState(() => motionOf({ screen, board }));
  return (
    <div class={css.panel} style={{ '--panel': board.sizes.panel }} ref={motion.panel}>
      <div class={css.plate} ref={motion.plate} />
      <div class={css.letters} ref={motion.letters}>
        <LetterGrid board={board} fade={() => (screen.showGridLines.value ? screen.animations.entryFade() : 1)} />
      </div>
      <WordPill board={board} />
    </div>
  );
}

function motionOf({ screen: { animations, letterMatrixKey, showGridLines }, board }: Shown) {
  return {
    panel: refs(
      letterMatrixKey.ref,
      GameUIController.gridAreaKey.ref,
      moves({
        transform: () => {
          const { turn, slide, scale } = animations.gridExit();
          return `translate(${100 * board.hints.gridSway()}%, ${100 * slide}%) rotate(${turn}turn) scale(${scale})`;
        },
      }),
    ),
    plate: moves({ opacity: () => animations.entryFade() }),
    letters: moves({ opacity: () => (showGridLines.value ? 1 : animations.entryFade()) }),
  };
}
