import { Toaster } from '../../../widgets/Toaster.tsx';
import { MagicZone } from '../../developerTools/MagicZone.tsx';
import { Ftue } from '../../tutorials/Ftue.tsx';
import { WordNudges } from '../../tutorials/WordNudges.tsx';
import { HintEffects } from '../board/HintEffects.tsx';
import css from '../screen/PuzzleScreen.module.css';
import { WordEffects } from '../screen/WordEffects.tsx';
import type { Shown } from './GameScreenState.ts';
import { ProgressRestore } from './ProgressRestore.tsx';
import { RewardFlights } from './RewardFlights.tsx';
import * as ScreenActions from './ScreenActions.ts';
import { checkAndShowToaster } from './toasts.ts';

/** What answers all that happens in the puzzle. Until then, nothing of it is seen. */
export function AbovePuzzle(shown: Shown) {
  const { screen, board } = shown;
  return (
    <>
      <div class={css.effects} ref={screen.passage.effects}>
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
    </>
  );
}
