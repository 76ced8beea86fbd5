import { linear } from '../../../../platform/motion/curves.ts';
import { moves } from '../../../../platform/motion/moves.ts';
import { Timeline } from '../../../../platform/motion/Timeline.ts';
import { useOwned } from '../../../../platform/Owner.ts';
import { ViewKey } from '../../../../platform/ViewKey.ts';
import { Vector } from '../../../../platform/vector/Vector.tsx';
import * as Positioning from '../../../core/Positioning.ts';
import * as Util from '../../../core/Util/index.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import type { DCLandingState } from '../landing/DCLandingState.ts';
import css from './News.module.css';
import { News } from './News.tsx';
import { OverlayState } from './OverlayState.ts';

/** The shield that was won flies onto the streak. */
class Gain extends OverlayState {
  readonly shield = new ViewKey();
  private readonly flying = new Timeline(this);
  private readonly motion = {
    way: this.flying.move({ 0: 0, 335: 1 }, linear),
    bounce: this.flying.move({ 335: 1, 500: 1.25, 585: 1 }),
  };
  private way = { x: 0, y: 0 };

  constructor(page: DCLandingState) {
    super(page, 'shield_gain');
    this.flying.cue(585, () => {
      page.streak.isShieldComing.value = false;
    });
    this.flying.cue(750, () => page.endOverlay());
  }

  readonly take = async () => {
    this.track('click');
    await this.leave();
    const from = Util.getMidPositions(this.shield);
    const node = Util.getPositions(this.page.streak.node);
    // There it stands from now on: on the circle's upper right.
    this.way = {
      x: node.x + Positioning.getValueInPixel(161) - from.x,
      y: node.y + Positioning.getValueInPixel(27) - from.y,
    };
    this.flying.play();
  };

  readonly flight = moves({
    transform: () => {
      const { way, bounce } = this.motion;
      const [x, y] = [this.way.x * way.value, this.way.y * way.value];
      return `translate(${x}px, ${y}px) scale(${(1 - 0.88 * way.value) * bounce.value})`;
    },
  });
}

export function ShieldGained({ page }: { page: DCLandingState }) {
  const gain = useOwned(() => new Gain(page));
  return (
    <News
      state={gain}
      title="1-Day Shield"
      text={'Shields up! Your streak is safe\neven if you miss 1 day.'}
      button="Got it!"
      onTap={gain.take}
      outside={
        <div class={css.shield} ref={gain.flight}>
          <div ref={gain.popsUp(250)}>
            <img src={QVThemes.url('dc_shield.png')} alt="" ref={gain.shield.ref} />
          </div>
        </div>
      }
    >
      <div class={css.light} ref={gain.popsUp(250)}>
        <img class={css.glow} src={QVThemes.url('glow.png')} alt="" />
        <Vector name="rays" animation="Rays_Animation" />
      </div>
    </News>
  );
}
