import { useState } from 'preact/hooks';
import { moves } from '../../../../platform/motion/moves.ts';
import { HintsBar } from '../hintsBar/HintsBar.tsx';
import type { HintsBarActions } from '../hintsBar/HintsBarConfig.ts';
import type { Shown } from './GameScreenState.ts';
import * as ScreenActions from './ScreenActions.ts';

/** The hints bar with what it does on this screen. */
export function PuzzleHintsBar({ screen, board }: Shown) {
  const { animations } = screen;
  const [actions] = useState<HintsBarActions>(() => ({
    W2E: ScreenActions.w2e,
    WH: ScreenActions.windHintAction,
    BH: ScreenActions.burstHintAction,
    NH: () => ScreenActions.normalHintAction(),
    RT: () => screen.rotateGrid(),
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
