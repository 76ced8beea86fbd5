import { Fitted } from '../../../../platform/painting/effects.tsx';
import * as QuestManagerViewModel from '../../../../vexo/centre/QuestManagerViewModel/index.ts';
import * as UiKit from '../../../../vexo/centre/UiKit.ts';
import * as BackToPuzzleModel from '../../../../vexo/promotion/BackToPuzzleModel.ts';
import { stringInstance } from '../../../../vexo/VexoStrings.ts';
import { AnimatedButtonV2 } from './AnimatedButtonV2.tsx';
import css from './BackToPuzzle.module.css';

/** Along the lower edge of a quest centre, where something is tried out: the way back into the game. */
export function BackToPuzzle() {
  if (!BackToPuzzleModel.shouldShowBackToPuzzleButton()) return null;
  const image = QuestManagerViewModel.getBackToPuzzleImage();
  return (
    <footer class={css.bar} style={{ backgroundColor: UiKit.fromArray(QuestManagerViewModel.getBackToPuzzleBg()) }}>
      <AnimatedButtonV2
        name="backToPuzzle"
        class={css.button}
        duration={100}
        scale={1.1}
        onTap={BackToPuzzleModel.redirectToGame}
      >
        {image && <img class={css.image} src={image} alt="" />}
        <Fitted class={css.text}>{stringInstance.backToPuzzle}</Fitted>
      </AnimatedButtonV2>
    </footer>
  );
}
