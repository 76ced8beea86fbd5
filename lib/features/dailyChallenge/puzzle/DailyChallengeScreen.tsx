import { useState } from 'preact/hooks';
import * as navigation from '../../../../platform/navigation/index.ts';
import { useOwned } from '../../../../platform/Owner.ts';
import * as ColorsData from '../../../game/ColorsData.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import { Toaster } from '../../../widgets/Toaster.tsx';
import * as theme from '../../../widgets/theme.ts';
import { MagicZone } from '../../developerTools/MagicZone.tsx';
import { HintEffects } from '../../puzzle/board/HintEffects.tsx';
import * as ScreenActions from '../../puzzle/gameScreen/ScreenActions.ts';
import * as HintLogic from '../../puzzle/HintLogic/index.ts';
import { HintsBar } from '../../puzzle/hintsBar/HintsBar.tsx';
import type { HintsBarActions } from '../../puzzle/hintsBar/HintsBarConfig.ts';
import { PuzzleGrid } from '../../puzzle/screen/PuzzleGrid.tsx';
import layout from '../../puzzle/screen/PuzzleScreen.module.css';
import { showQuestToast } from '../../puzzle/screen/questToast.ts';
import { TopBar } from '../../puzzle/screen/TopBar.tsx';
import { WordEffects } from '../../puzzle/screen/WordEffects.tsx';
import * as ScreenTransition from '../../ScreenTransition.ts';
import { Ftue } from '../../tutorials/Ftue.tsx';
import css from './DailyChallengeScreen.module.css';
import { DailyChallengeScreenState } from './DailyChallengeScreenState.ts';
import { Quote } from './Quote.tsx';

/** The day's puzzle: a quote whose missing words are among the letters. */
export function DailyChallengeScreen() {
  const screen = useOwned(() => new DailyChallengeScreenState());
  const { board, passage } = screen;
  const [actions] = useState(() => actionsOf(screen));
  const look = { ...theme.styleOf(ColorsData.data.RD.c), backgroundImage: `url(${QVThemes.url('dc_bg.webp')})` };
  return (
    <div class={`${layout.screen} ${css.screen}`} style={look}>
      <div class={layout.column}>
        <TopBar
          board={board}
          passage={passage}
          onBack={() => screen.goBack({ isTapped: true })}
          onStore={() => ScreenActions.storeScreenAction('daily_challenge')}
        />
        <div class={layout.play}>
          <Quote board={board} passage={passage} />
          <PuzzleGrid board={board} passage={passage} />
          <div ref={passage.hintsBar}>
            <HintsBar board={board} actions={actions} />
          </div>
        </div>
      </div>
      <div class={layout.effects} ref={passage.effects}>
        <WordEffects board={board} />
        <HintEffects board={board} />
      </div>
      <Ftue />
      <Toaster onEnd={showQuestToast} />
      <MagicZone completePuzzle={() => screen.completion.begin()} />
      <div class={layout.shield} data-key="shield" data-unseen hidden={screen.isTouchable} />
    </div>
  );
}

function actionsOf({ board, passage }: DailyChallengeScreenState): HintsBarActions {
  return {
    W2E: ScreenActions.w2e,
    BH: () => HintLogic.burstHintAction(board.hints),
    NH: () => HintLogic.normalHintAction(board.hints),
    RT: () => passage.rotateGrid(board),
    QC: ScreenActions.questCenterAction,
    MPR: openMainPuzzleScreen,
  };
}

function openMainPuzzleScreen(): void {
  TrackUtil.sendPuzzleTracking('back_to_main_puzzle');
  navigation.replaceAll(ScreenTransition.mainPuzzleLoadingScreen());
}
