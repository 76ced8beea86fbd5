import { easeInBack } from '../../../../platform/motion/curves.ts';
import { moves } from '../../../../platform/motion/moves.ts';
import { useOwned } from '../../../../platform/Owner.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import * as DCStreakLogic from '../DCStreakLogic/index.ts';
import type { DCLandingState } from '../landing/DCLandingState.ts';
import { StreakCircle } from '../StreakCircle.tsx';
import * as TestClipper from '../TestClipper.ts';
import css from './News.module.css';
import { News } from './News.tsx';
import { OverlayState } from './OverlayState.ts';

/** The shield breaks away from the streak that it has saved. */
class Rescue extends OverlayState {
  private readonly motion = {
    size: this.scene.move({ 1165: 1, 1500: 1.35 }, easeInBack),
    opacity: this.scene.move({ 1165: 1, 1500: 0 }, easeInBack),
  };

  constructor(page: DCLandingState) {
    super(page, 'streak_save_shield');
  }

  readonly shield = moves({
    transform: () => `scale(${this.motion.size.value})`,
    opacity: () => this.motion.opacity.value,
  });

  readonly goOn = async () => {
    this.track('click');
    await this.leave();
    this.page.endOverlay();
  };
}

export function ShieldUsed({ page }: { page: DCLandingState }) {
  const rescue = useOwned(() => new Rescue(page));
  return (
    <News
      state={rescue}
      title="Streak saved!"
      text={'Phew, the streak shield was used to\nkeep your streak safe!'}
      textAt={1500}
      button="Continue"
      onTap={rescue.goOn}
    >
      <div class={`${css.shield} ${css.middle}`} ref={rescue.popsUp(250)}>
        <div ref={rescue.shield} style={{ clipPath: TestClipper.getClip() }}>
          <img src={QVThemes.url('dc_shield.png')} alt="" />
        </div>
        <StreakCircle days={DCStreakLogic.streak.value} class={css.streak} />
      </div>
    </News>
  );
}
