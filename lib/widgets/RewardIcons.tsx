import { linear } from '../../platform/motion/curves.ts';
import { moves } from '../../platform/motion/moves.ts';
import { Path } from '../../platform/motion/Path.ts';
import { passing } from '../../platform/motion/passing.ts';
import type { Point } from '../../platform/motion/tweens.ts';
import { Owner, useOwned } from '../../platform/Owner.ts';
import { ViewKey } from '../../platform/ViewKey.ts';
import { Player } from '../../platform/vector/Player.ts';
import * as Positioning from '../core/Positioning.ts';
import * as Util from '../core/Util/index.ts';
import { prizes } from '../game/EconomySpecific.ts';
import * as GameUIController from '../game/GameUIController.ts';
import { type Reward, Rewards } from '../game/model/Rewards.ts';
import * as QVThemes from '../game/QVThemes.ts';
import look from './look.module.css';
import css from './RewardIcons.module.css';

interface Props {
  rewards: Rewards;
  /** In units of the design. */
  size: number;
  /** How far they are on their way into the store block, from 0 to 1. Without it, they were taken long ago. */
  flight?: () => number;
}

const hintPictures = {
  normal: 'icon_hint_normal.png',
  wind: 'icon_hint_fan.png',
  burst: 'icon_hint_burst.png',
} as const;

// In percent of the flight.
const scale = passing({ 0: 1, 50: 1.2, 100: 0.75 });
const opacity = passing({ 80: 1, 100: 0 }, linear);

/** Each reward follows its node of the gift box, and flies from where that has come to rest. */
class Rising extends Owner {
  readonly rewards;
  readonly place = new ViewKey();
  private readonly box = new Player('gift_box');
  private readonly paths: Path[] = [];

  constructor(private readonly props: Props) {
    super();
    const rewards = Rewards.copy(props.rewards);
    rewards.sort();
    this.rewards = rewards.rewards;
    const name = `Reward_0${this.rewards.length}`;
    this.box.play(props.flight ? name : `${name}_Static`);
    this.own(() => this.box.stop());
  }

  motionOf(index: number) {
    const { flight = () => 0 } = this.props;
    const node = () => this.box.node(`Reward_0${index + 1}`) ?? { x: 0, y: 0, scaleX: 0 };
    const position = (): Point => {
      const { x, y } = node();
      const start = { x: (x - 720) * Positioning.getValueInPixel(1), y: Positioning.getDefaultHeightDim(y) };
      if (flight() === 0) return start;
      this.paths[index] ??= this.pathToStore(start, index);
      return this.paths[index].at(flight());
    };
    return moves({
      transform() {
        const { x, y } = position();
        return `translate(${x}px, ${y}px) scale(${node().scaleX * scale(100 * flight())})`;
      },
      opacity: () => (this.props.flight ? opacity(100 * flight()) : 0.6),
    });
  }

  /** The outer ones bend to their sides. */
  private pathToStore(from: Point, index: number): Path {
    const store = Util.getMidPositions(GameUIController.storeCoinIcon);
    const place = Util.getPositions(this.place);
    const to = { x: store.x - place.x, y: store.y - place.y };
    const bend = (index - 1) / 4;
    return new Path([from, { x: (from.x + to.x) / 2 + bend * to.x, y: (from.y + to.y) / 2 + bend * to.y }, to]);
  }
}

/** What was in a gift box, rising out of it. Place it at the upper edge of the box's drawing, on its middle axis. */
export function RewardIcons(props: Props) {
  const rising = useOwned(() => new Rising(props));
  return (
    <div class={css.place} style={{ '--size': props.size }} ref={rising.place.ref}>
      {rising.rewards.map((reward, i) => (
        <div class={css.reward} ref={rising.motionOf(i)} key={reward.rewardType}>
          <Icon {...reward} />
        </div>
      ))}
    </div>
  );
}

/** How many there are stands beside the picture, how long it lasts below it. */
function Icon({ rewardType, rewardQuantity }: Reward) {
  const prize = prizes[rewardType];
  if (prize.form === 'coins') {
    return (
      <b class={css.row}>
        {rewardQuantity}
        <img class={css.icon} src={QVThemes.url('coin_01.png')} alt="coins" />
      </b>
    );
  }
  const isTimed = prize.form !== 'hints';
  return (
    <b class={isTimed ? css.column : css.row}>
      {isTimed ? `${rewardQuantity} mins` : rewardQuantity}
      <span class={`${look.round} ${css.icon} ${css.hint}`}>
        <img src={QVThemes.url(hintPictures[prize.kind])} alt={`${prize.kind} hints`} />
        {prize.form === 'discount' && (
          <img class={css.tag} src={QVThemes.url(GameUIController.getHintDiscountTagImageName())} alt="half price" />
        )}
      </span>
    </b>
  );
}
