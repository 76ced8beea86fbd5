import { useState } from 'preact/hooks';
import { widthOf } from '../../../../platform/text.ts';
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
          <Theme text={theme} isBesideRace={screen.showRiverRaceUI.value && !board.puzzle.isCoreLoop} />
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

/** On one line, beside the score of the tournament or of both events: a second line would lie over the answers. */
function Theme({ text, isBesideRace }: { text: string; isBesideRace: boolean }) {
  const room = isBesideRace ? 960 : 1150;
  return <span style={{ fontSize: `${Math.min(1, room / widthOf(text, { size: 65, weight: 700 }))}em` }}>{text}</span>;
}
