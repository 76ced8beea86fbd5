import { moves } from '../../../../platform/motion/moves.ts';
import { useOwned } from '../../../../platform/Owner.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as GameUIController from '../../../game/GameUIController.ts';
import { AlreadyPlayedOutroState } from './AlreadyPlayedOutroState.ts';
import css from './OutroScreen.module.css';
import * as outroTexts from './outroTexts.ts';
import { Background, Column, CountryName, NextButton, Praise, Tree } from './Scene.tsx';

export function AlreadyPlayedOutro() {
  const screen = useOwned(() => new AlreadyPlayedOutroState());
  const { presence, banner, treeSize, next, tree } = screen;
  return (
    <div class={css.screen} inert={screen.isLeaving.value}>
      <Background />
      <Column>
        <Praise colors={GameUIController.getBannerColorGradients()} scale={() => presence() * banner.value}>
          {screen.praise}
        </Praise>
        <CountryName scale={presence} />
        <Tree
          player={tree}
          animation="Tree_Animation_Branches_Idle"
          wisdom={() => GameController.puzzleData.wisdomScore}
          scale={() => presence() * treeSize.value}
        />
      </Column>
      <div class={css.completed} ref={moves({ scale: () => presence() * banner.value })}>
        Already Completed!
      </div>
      <NextButton scale={() => presence() * next.value} onTap={() => screen.goOn()}>
        {outroTexts.getCTACopyForOutro()}
      </NextButton>
    </div>
  );
}
