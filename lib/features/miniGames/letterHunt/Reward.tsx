import type { ReadonlySignal } from '@preact/signals';
import { useState } from 'preact/hooks';
import { centerOf } from '../../../../platform/measure.ts';
import { moves } from '../../../../platform/motion/moves.ts';
import { Path } from '../../../../platform/motion/Path.ts';
import type { ViewKey } from '../../../../platform/ViewKey.ts';
import { Vector } from '../../../../platform/vector/Vector.tsx';
import * as Positioning from '../../../core/Positioning.ts';
import { getLetterHuntAssetPath } from './LetterHuntConfig.ts';
import { Rays } from './Rays.tsx';
import css from './Reward.module.css';
import type { RewardDisplay } from './RewardDisplay.ts';

interface Props {
  reward: ReadonlySignal<RewardDisplay | undefined>;
  /** Where the gift has stood. */
  gift: ViewKey;
}

/** The gift for a whole scene. */
export function Reward({ reward, gift }: Props) {
  return reward.value ? <Display key={reward.value} display={reward.value} gift={gift} /> : null;
}

function Display({ display, gift }: { display: RewardDisplay; gift: ViewKey }) {
  const [motion] = useState(() => motionOf(display, gift));
  return (
    <section class={css.reward} ref={motion.all}>
      <div class={css.dusk} ref={motion.dusk} />
      {display.isOpen.value && <Rays class={css.rays} />}
      <div class={css.box} ref={motion.box}>
        <Vector name={getLetterHuntAssetPath('gift_box.flr')} player={display.box} />
        {display.rewards.map(([kind, amount], place) => (
          <b key={kind} class={css.amount} ref={motion.amounts[place]}>
            {amount}
          </b>
        ))}
      </div>
    </section>
  );
}

/** So far above the box a reward is out of it. */
const OUT = -250;

function motionOf(display: RewardDisplay, gift: ViewKey) {
  const { flight, size, opacity, rewards } = display;
  const middle = { x: Positioning.width.peek() / 2, y: Positioning.height.peek() / 2 };
  const from = centerOf(gift);
  const [x, y] = [from.x - middle.x, from.y - middle.y];
  const way = new Path([
    { x, y },
    { x: 0.5 * x, y: -0.4 * y },
    { x: 0, y: 0 },
  ]);
  return {
    all: moves({ opacity: () => opacity.value }),
    dusk: moves({ opacity: () => 0.9 * flight.value }),
    box: moves({
      transform() {
        const place = way.at(flight.value);
        return `translate(${place.x}px, ${place.y}px) scale(${size.value})`;
      },
    }),
    amounts: rewards.map((_, place) =>
      moves({
        transform() {
          const { x, y } = display.getPositions(place);
          return `translate(calc(${x} * var(--box)), calc(${y} * var(--box)))`;
        },
        opacity: () => (display.getPositions(place).y < OUT ? 1 : 0),
      }),
    ),
  };
}
