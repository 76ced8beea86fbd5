// Not built yet.
import * as navigation from '../../../../platform/navigation/index.ts';
import * as GameController from '../../../controller/GameController/index.ts';
import * as ScreenTransition from '../../../controller/ScreenTransition.ts';
import { CustomButton } from '../../CustomWidgets/CustomButton.tsx';
import css from './LandingPageRevamp.module.css';

/** Between two puzzles: the country, and the way on. */
export function LandingPageRevamp() {
  return (
    <div class={css.screen} style={{ backgroundImage: `url(${GameController.bgImage.value})` }}>
      <CustomButton
        name="playButton"
        btnColor="green"
        class={css.play}
        onTap={() => navigation.replaceAll(ScreenTransition.gameScreenRoute())}
      >
        Level {GameController.puzzleData.currentPuzzle}
      </CustomButton>
    </div>
  );
}
