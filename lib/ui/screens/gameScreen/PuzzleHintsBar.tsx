import { useState } from 'preact/hooks';
import { moves } from '../../../../platform/motion/moves.ts';
import * as HintLogic from '../../../controller/HintLogic/index.ts';
import { HintsBar } from '../../common/hints_bar/HintsBar.tsx';
import type { HintsBarActions } from '../../common/hints_bar/HintsBarConfig.ts';
import type { Shown } from './GameScreen.ts';
import * as ScreenActions from './ScreenActions.ts';

/** The hints bar with what it does on this screen. */
export function PuzzleHintsBar({ screen, board }: Shown) {
  const { animations } = screen;
  const { hints, puzzle } = board;
  const [actions] = useState<HintsBarActions>(() => ({
    W2E: ScreenActions.w2e,
    WH: () => HintLogic.windHintAction(puzzle.hints, hints),
    BH: () => HintLogic.burstHintAction(puzzle.hints, hints),
    NH: () => HintLogic.normalHintAction(puzzle.hints, hints),
    RT: () => void screen.rotateGrid(),
    QC: ScreenActions.questCenterAction,
    DC: ScreenActions.openDailyChallenge,
  }));
  const [slide] = useState(() =>
    moves({
      transform: () => `translateY(${100 * animations.hintBarSlideDown()}%)`,
      opacity: () => animations.hintBarFade(),
    }),
  );
  return (
    <div ref={slide}>
      <HintsBar
        board={board}
        actions={actions}
        playRotateScaleInAnimation={screen.playRotateScaleInAnimation}
        hintNudge={() => animations.hintNudge()}
      />
    </div>
  );
}
