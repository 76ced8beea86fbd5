import { useState } from 'preact/hooks';
import { easeInBack } from '../../../../platform/motion/curves.ts';
import { moves } from '../../../../platform/motion/moves.ts';
import { useOwned } from '../../../../platform/Owner.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import * as DCStreakLogic from '../DCStreakLogic/index.ts';
import type { DCLandingState } from '../landing/DCLandingState.ts';
import { StreakCircle } from '../StreakCircle.tsx';
import * as StreakCrackClipper from '../StreakCrackClipper.ts';
import css from './News.module.css';
import { News } from './News.tsx';
import { OverlayState } from './OverlayState.ts';

/** The shield breaks away from the streak that it has saved. */
export function ShieldUsed({ page }: { page: DCLandingState }) {
  const news = useOwned(() => new OverlayState(page, 'streak_save_shield'));
  const [shield] = useState(() => {
    const size = news.scene.move({ 1165: 1, 1500: 1.35 }, easeInBack);
    const opacity = news.scene.move({ 1165: 1, 1500: 0 }, easeInBack);
    return moves({ scale: () => size.value, opacity: () => opacity.value });
  });
  const goOn = async () => {
    news.track('click');
    await news.leave();
    page.endOverlay();
  };
  return (
    <News
      state={news}
      title="Streak saved!"
      text={'Phew, the streak shield was used to\nkeep your streak safe!'}
      textAt={1500}
      button="Continue"
      onTap={goOn}
    >
      <div class={`${css.shield} ${css.middle}`} ref={news.popsUp(250)}>
        <div ref={shield} style={{ clipPath: StreakCrackClipper.getClip() }}>
          <img src={QVThemes.url('dc_shield.png')} alt="" />
        </div>
        <StreakCircle days={DCStreakLogic.streak.value} class={css.streak} />
      </div>
    </News>
  );
}
