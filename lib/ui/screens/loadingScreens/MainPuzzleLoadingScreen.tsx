import { useOwned } from '../../../../platform/Owner.ts';
import * as GameController from '../../../controller/GameController/index.ts';
import { CountryPicture } from '../../CustomWidgets/CountryPicture.tsx';
import look from '../../look.module.css';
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
