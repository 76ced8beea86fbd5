import { useOwned } from '../../../../platform/Owner.ts';
import * as GameController from '../../../game/GameController/index.ts';
import look from '../../../widgets/look.module.css';
import { CountryPicture } from '../../journey/CountryPicture.tsx';
import css from './PuzzleLoading.module.css';
import { toMainPuzzle } from './PuzzleLoading.ts';

/** On the way back from the daily challenge, and wherever the puzzle is slower than its player. */
export function MainPuzzleLoadingScreen() {
  const { isLate } = useOwned(toMainPuzzle);
  return (
    <div class={css.screen} inert>
      <CountryPicture />
      <div class={`${look.veil} ${css.level}`}>
        Level {GameController.getCurrentPuzzleLevel()}
        {isLate.value && <div class={css.late}>Loading...</div>}
      </div>
    </div>
  );
}
