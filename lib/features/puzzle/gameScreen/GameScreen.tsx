import { useOwned } from '../../../../platform/Owner.ts';
import { Toaster } from '../../../widgets/Toaster.tsx';
import { MagicZone } from '../../developerTools/MagicZone.tsx';
import { Ftue } from '../../tutorials/Ftue.tsx';
import { WordNudges } from '../../tutorials/WordNudges.tsx';
import { HintEffects } from '../board/HintEffects.tsx';
import { PuzzleGrid } from '../screen/PuzzleGrid.tsx';
import css from '../screen/PuzzleScreen.module.css';
import { TopBar } from '../screen/TopBar.tsx';
import { WordEffects } from '../screen/WordEffects.tsx';
import { AnswerArea } from './AnswerArea.tsx';
import { BgImage } from './BgImage.tsx';
import { GameScreenState } from './GameScreenState.ts';
import { ProgressRestore } from './ProgressRestore.tsx';
import { PuzzleHintsBar } from './PuzzleHintsBar.tsx';
import { RewardFlights } from './RewardFlights.tsx';
import * as ScreenActions from './ScreenActions.ts';
import { checkAndShowToaster } from './toasts.ts';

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
      <div class={css.effects} ref={passage.effects}>
        <WordEffects board={board}>
          <RewardFlights {...shown} />
          <WordNudges board={board} />
        </WordEffects>
        <HintEffects board={board} />
      </div>
      <Ftue board={board} />
      <ProgressRestore {...shown} />
      <Toaster onEnd={checkAndShowToaster} />
      <MagicZone completePuzzle={ScreenActions.forcePuzzleComplete} />
      <div class={css.shield} data-key="shield" hidden={screen.isTouchable} />
    </div>
  );
}
