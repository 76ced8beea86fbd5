import { useOwned } from '../../../../platform/Owner.ts';
import { Toaster } from '../../../widgets/Toaster.tsx';
import { MagicZone } from '../../rewards/MagicZone.tsx';
import { Ftue } from '../../tutorials/Ftue.tsx';
import { HintEffects } from '../board/HintEffects.tsx';
import { AnswerArea } from './AnswerArea.tsx';
import { BgImage } from './BgImage.tsx';
import css from './GameScreen.module.css';
import { GameScreenState } from './GameScreenState.ts';
import { ProgressRestore } from './ProgressRestore.tsx';
import { PuzzleGrid } from './PuzzleGrid.tsx';
import { PuzzleHintsBar } from './PuzzleHintsBar.tsx';
import { PuzzleTopBar } from './PuzzleTopBar.tsx';
import * as ScreenActions from './ScreenActions.ts';
import { checkAndShowToaster } from './toasts.ts';
import { WordEffects } from './WordEffects.tsx';

/** The main puzzle. What lies over other things comes later. */
export function GameScreen() {
  const screen = useOwned(() => new GameScreenState());
  const board = screen.board.value;
  const shown = { screen, board };
  return (
    <div class={css.screen} inert={!screen.isTouchable.value} key={board}>
      <BgImage {...shown} />
      <div class={css.column}>
        <PuzzleTopBar {...shown} />
        <div class={css.play}>
          <AnswerArea {...shown} />
          <PuzzleGrid {...shown} />
          <PuzzleHintsBar {...shown} />
        </div>
      </div>
      <WordEffects {...shown} />
      <HintEffects board={board} panel={screen.letterMatrixKey} />
      <Ftue board={board} />
      <ProgressRestore {...shown} />
      <Toaster onEnd={checkAndShowToaster} />
      <MagicZone completePuzzle={ScreenActions.forcePuzzleComplete} />
    </div>
  );
}
