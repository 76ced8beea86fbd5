import { getLocalImage } from '../../../../platform/localImage.ts';
import { useOwned } from '../../../../platform/Owner.ts';
import { SnowFall } from '../../../widgets/SnowFall.tsx';
import { screenStyle } from '../common/screenStyle.ts';
import worlds from '../common/worlds.module.css';
import { Ftue } from './Ftue.tsx';
import css from './LetterHuntApp.module.css';
import { LetterHuntAppBar } from './LetterHuntAppBar.tsx';
import { config } from './LetterHuntConfig.ts';
import * as LetterHuntController from './LetterHuntController/index.ts';
import { LetterHuntFooter } from './LetterHuntFooter.tsx';
import { LetterHuntHomeState } from './LetterHuntHomeState.ts';
import { LetterHuntScene, TapAreas } from './LetterHuntScene.tsx';
import { Overlays } from './Overlays.tsx';
import { Reward } from './Reward.tsx';

/** The hunt for letters: each word that the player fills lets them paint something in a picture. */
export function LetterHuntApp() {
  const state = useOwned(() => new LetterHuntHomeState());
  LetterHuntController.watched();
  const candy = LetterHuntController.isEventSuccessState() && getLocalImage(config.value.filePathForSceneComplete);
  return (
    <main class={`${css.screen} ${worlds.LetterHunt}`} style={screenStyle()}>
      <LetterHuntScene state={state} />
      {candy && <SnowFall particle={candy} />}
      <LetterHuntAppBar state={state} />
      <LetterHuntFooter state={state} />
      <Overlays overlay={state.overlay} />
      <TapAreas state={state} />
      <Ftue state={state} />
      <Reward reward={state.reward} gift={state.progressBarGiftBox} />
    </main>
  );
}
