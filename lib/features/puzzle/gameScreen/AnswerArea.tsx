import { useState } from 'preact/hooks';
import * as GameController from '../../../game/GameController/index.ts';
import * as PuzzleUILogic from '../PuzzleUILogic.ts';
import { AnswerPanel } from '../screen/AnswerPanel.tsx';
import type { Shown } from './GameScreenState.ts';
import { LetterBoxes } from './LetterBoxes.tsx';
import css from './ScoreHolders.module.css';
import { ScoreHolders } from './ScoreHolders.tsx';
import { WrittenAnswer } from './WrittenAnswer.tsx';

/** The puzzle's theme and its answers. */
export function AnswerArea({ screen, board }: Shown) {
  // The game may load the next puzzle while this one is still to be seen.
  const [theme] = useState(() => GameController.themeWord.peek());
  const [{ rows, rowHeight, size }] = useState(() =>
    PuzzleUILogic.layOutAnswers(board.puzzle, board.sizes.font, screen.showRiverRaceUI.peek()),
  );
  const Answer = board.puzzle.isCoreLoop ? LetterBoxes : WrittenAnswer;
  return (
    <AnswerPanel
      board={board}
      passage={screen.passage}
      title={
        <>
          <ScoreHolders screen={screen} board={board} />
          {theme}
          <i class={css.counterweight} />
        </>
      }
      rows={rows.map((words) =>
        words.map((word) => <Answer key={word} word={word} size={size} {...{ screen, board }} />),
      )}
      rowHeight={rowHeight}
      size={size}
    />
  );
}
