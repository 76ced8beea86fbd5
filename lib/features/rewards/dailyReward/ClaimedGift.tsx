import { GradientText } from '../../../../platform/painting/effects.tsx';
import { Vector } from '../../../../platform/vector/Vector.tsx';
import * as Util from '../../../core/Util/index.ts';
import { QVTimer } from '../../../widgets/QVTimer.tsx';
import { state } from '../DailyRewardsController/index.ts';
import css from './GiftBoxes.module.css';
import { boxes } from './GiftBoxes.tsx';
import { Rays } from './Rays.tsx';

/** What the player has had today, and when the next gift comes. */
export function ClaimedGift() {
  const { color } = boxes[state.lastClaimedGiftBox ?? 'center'];
  const seconds = state.nextDailyBonusClaimTimestamp - Util.getCurrentTimestamp();
  return (
    <section class={css.area}>
      <Rays size={() => 1} isStill class={css.rays} />
      <div class={css.box}>
        <Vector name="gift_box" animation={`Gift_Box_${color}_Open_Static`} class={css.drawing} />
      </div>
      <p class={css.claimed}>
        The Reward is already claimed!
        <GradientText fill="linear-gradient(#ed2ac2 15%, #d71537 92%)" class={css.time}>
          <QVTimer eventStarted timeAtStart={Math.max(1, seconds)} prefixText="Next reward in " />
        </GradientText>
      </p>
    </section>
  );
}
