import { useState } from 'preact/hooks';
import { linear } from '../../../../platform/motion/curves.ts';
import { moves } from '../../../../platform/motion/moves.ts';
import { Timeline } from '../../../../platform/motion/Timeline.ts';
import { mix } from '../../../../platform/motion/tweens.ts';
import { useOwned } from '../../../../platform/Owner.ts';
import { ViewKey } from '../../../../platform/ViewKey.ts';
import * as Positioning from '../../../core/Positioning.ts';
import * as Util from '../../../core/Util/index.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import type { DCLandingState } from '../landing/DCLandingState.ts';
import css from './News.module.css';
import { Light, News } from './News.tsx';
import { OverlayState } from './OverlayState.ts';

/** The shield that was won flies onto the streak. */
class Flight {
  readonly shield = new ViewKey();
  private readonly scene;
  private readonly motion;
  private way = { x: 0, y: 0 };

  constructor(private readonly news: OverlayState) {
    const scene = new Timeline(news);
    this.scene = scene;
    this.motion = {
      way: scene.move({ 0: 0, 335: 1 }, linear),
      bounce: scene.move({ 335: 1, 500: 1.25, 585: 1 }),
    };
    scene.cue(585, () => {
      news.page.streak.isShieldComing.value = false;
    });
    scene.cue(750, () => news.page.endOverlay());
  }

  readonly begin = async () => {
    this.news.track('click');
    await this.news.leave();
    const from = Util.getMidPositions(this.shield);
    const node = Util.getPositions(this.news.page.streak.node);
    // There it stands from now on: on the circle's upper right.
    this.way = {
      x: node.x + Positioning.getValueInPixel(169) - from.x,
      y: node.y + Positioning.getValueInPixel(19) - from.y,
    };
    this.scene.play();
  };

  readonly ref = moves({
    transform: () => {
      const { way, bounce } = this.motion;
      const [x, y] = [this.way.x * way.value, this.way.y * way.value];
      return `translate(${x}px, ${y}px) scale(${mix(1, 0.12, way.value) * bounce.value})`;
    },
  });
}

export function ShieldGained({ page }: { page: DCLandingState }) {
  const news = useOwned(() => new OverlayState(page, 'shield_gain'));
  const [flight] = useState(() => new Flight(news));
  return (
    <News
      state={news}
      title="1-Day Shield"
      text={'Shields up! Your streak is safe\neven if you miss 1 day.'}
      button="Got it!"
      onTap={flight.begin}
      outside={
        <div class={css.shield} ref={flight.ref}>
          <div ref={news.popsUp(250)}>
            <img src={QVThemes.url('dc_shield.png')} alt="" ref={flight.shield.ref} />
          </div>
        </div>
      }
    >
      <Light motion={news.popsUp(250)} />
    </News>
  );
}
