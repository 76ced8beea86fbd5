import { useOwned } from '../../../../platform/Owner.ts';
import * as GameController from '../../../game/GameController/index.ts';
import look from '../../../widgets/look.module.css';
import { CountryPicture } from '../../journey/CountryPicture.tsx';
import css from './PuzzleLoading.module.css';
import { toMainPuzzle } from './PuzzleLoading.ts';

/** On the way back from the daily challenge. */
export function MainPuzzleLoadingScreen() {
  useOwned(toMainPuzzle);
  return (
    <div class={css.screen} inert>
      <CountryPicture />
      <div class={`${look.veil} ${css.level}`}>Level {GameController.getCurrentPuzzleLevel()}</div>
    </div>
  );
}
