import { useState } from 'preact/hooks';
import * as HintLogic from '../HintLogic/index.ts';
import { HintsBar } from '../hintsBar/HintsBar.tsx';
import type { HintsBarActions } from '../hintsBar/HintsBarConfig.ts';
import type { Shown } from './GameScreenState.ts';
import * as ScreenActions from './ScreenActions.ts';

/** The hints bar with what it does on this screen. */
export function PuzzleHintsBar({ screen, board }: Shown) {
  const [actions] = useState<HintsBarActions>(() => ({
    W2E: ScreenActions.w2e,
    WH: () => HintLogic.windHintAction(board.hints),
    BH: () => HintLogic.burstHintAction(board.hints),
    NH: () => HintLogic.normalHintAction(board.hints),
    RT: () => screen.passage.rotateGrid(board),
    QC: ScreenActions.questCenterAction,
    DC: ScreenActions.openDailyChallenge,
  }));
  return (
    <div ref={screen.passage.hintsBar}>
      <HintsBar
        board={board}
        actions={actions}
        playRotateScaleInAnimation={screen.playRotateScaleInAnimation}
        hintNudge={() => screen.animations.hintNudge()}
      />
    </div>
  );
}
