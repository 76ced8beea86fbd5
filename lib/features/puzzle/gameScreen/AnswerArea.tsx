import { useState } from 'preact/hooks';
import { moves } from '../../../../platform/motion/moves.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import look from '../../../widgets/look.module.css';
import type { Board } from '../board/Board.ts';
import * as PuzzleUILogic from '../PuzzleUILogic.ts';
import css from './AnswerArea.module.css';
import type { Shown } from './GameScreenState.ts';
import { LetterBoxes } from './LetterBoxes.tsx';
import { ScoreHolders } from './ScoreHolders.tsx';
import { WrittenAnswer } from './WrittenAnswer.tsx';

/** The puzzle's theme and its answers. */
export function AnswerArea({ screen, board }: Shown) {
  // The game may load the next puzzle while this one is still to be seen.
  const [theme] = useState(() => GameController.themeWord.peek());
  const [{ rows, rowHeight, size }] = useState(() =>
    PuzzleUILogic.layOutAnswers(board.puzzle, board.sizes.font, screen.showRiverRaceUI.peek()),
  );
  const [motion] = useState(() => moves({ opacity: () => screen.animations.entryFade() }));
  const Answer = board.puzzle.isCoreLoop ? LetterBoxes : WrittenAnswer;
  return (
    <section class={css.area} ref={motion}>
      <h1 class={`${look.band} ${css.theme}`}>
        {theme}
        <ScoreHolders screen={screen} board={board} />
      </h1>
      <div
        class={css.answers}
        style={{
          '--rows': rows.length,
          '--row': rowHeight,
          '--size': size,
          '--drop': GameController.currentColorData.value.d,
        }}
      >
        <Flash board={board} />
        {rows.map((words) => (
          <div key={words} class={css.row}>
            {words.map((word) => (
              <Answer key={word} word={word} size={size} screen={screen} board={board} />
            ))}
          </div>
        ))}
      </div>
    </section>
  );
}

/** The light of a hint, for as long as it plays. */
function Flash({ board: { hints } }: { board: Board }) {
  const [motion] = useState(() => moves({ opacity: () => hints.flash() }));
  if (hints.letters.value.length === 0) return null;
  return <img class={css.flash} src={QVThemes.url('burst_hint_highlight.png')} alt="" ref={motion} />;
}
