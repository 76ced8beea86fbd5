import { lateView } from '../../../../platform/lateView.tsx';
import { useOwned } from '../../../../platform/Owner.ts';
import { PuzzleGrid } from '../screen/PuzzleGrid.tsx';
import css from '../screen/PuzzleScreen.module.css';
import { TopBar } from '../screen/TopBar.tsx';
import { AnswerArea } from './AnswerArea.tsx';
import { BgImage } from './BgImage.tsx';
import { GameScreenState } from './GameScreenState.ts';
import { PuzzleHintsBar } from './PuzzleHintsBar.tsx';
import * as ScreenActions from './ScreenActions.ts';

/** Effects, tutorials and toasts: all that only answers what happens in the puzzle. */
const AbovePuzzle = lateView(async () => (await import('./AbovePuzzle.tsx')).AbovePuzzle);

/** The main puzzle. What lies over other things comes later. */
export function GameScreen() {
  const screen = useOwned(() => new GameScreenState());
  const board = screen.board.value;
  const { passage } = screen;
  const shown = { screen, board };
  return (
    <div class={css.screen} key={board}>
      <BgImage {...shown} />
      <div class={css.column}>
        <TopBar
          board={board}
          passage={passage}
          onBack={() => screen.goBack({ isTapped: true })}
          onStore={() => ScreenActions.storeScreenAction('puzzle')}
        />
        <div class={css.play}>
          <AnswerArea {...shown} />
          <PuzzleGrid board={board} passage={passage} />
          <PuzzleHintsBar {...shown} />
        </div>
      </div>
      <AbovePuzzle {...shown} />
      <div class={css.shield} data-key="shield" data-unseen hidden={screen.isTouchable} />
    </div>
  );
}
