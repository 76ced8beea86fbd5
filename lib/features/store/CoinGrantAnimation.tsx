import { useState } from 'preact/hooks';
import { easeInOut, linear } from '../../../platform/motion/curves.ts';
import { passing } from '../../../platform/motion/passing.ts';
import { Path } from '../../../platform/motion/tweens.ts';
import { Owner, useOwned } from '../../../platform/Owner.ts';
import * as Positioning from '../../core/Positioning.ts';
import * as Util from '../../core/Util/index.ts';
import * as GameUIController from '../../game/GameUIController.ts';
import { FlyingCoins } from '../../widgets/FlyingCoins.tsx';
import * as theme from '../../widgets/theme.ts';
import { StoreScreenIcon } from './StoreIconBlock.tsx';

interface Props {
  /** What the player had before, and what comes to it. */
  balance: number;
  amount: number;
  onEnd: () => void;
}

const arrival = passing({ 850: 0, 1120: 1 }, linear);
const appearance = passing({ 0: 0, 160: 1 });
// Of the first coin.
const way = passing({ 410: 0, 910: 1 });
const size = passing({ 410: 4.2, 910: 1 });
const landing = passing({ 810: 1, 910: 0 });

class Grant extends Owner {
  private readonly run = this.controller(1120);

  constructor({ onEnd }: Props) {
    super();
    this.run.forward().then(onEnd);
  }

  readonly arrival = () => arrival(this.run.ms);

  /** They appear together in the middle of the screen and leave it one after the other. */
  readonly coin = (index: number) => {
    const ms = this.run.ms - 70 * index;
    return { way: way(ms), scale: size(ms), opacity: appearance(this.run.ms) * landing(ms) };
  };
}

export function CoinGrantAnimation(props: Props) {
  const grant = useOwned(() => new Grant(props));
  const [flight] = useState(pathToStore);
  const { balance, amount } = props;
  return (
    <div style={theme.styleOf(GameUIController.getColorGradients())}>
      <StoreScreenIcon coins={() => balance + amount * easeInOut(grant.arrival())} arrival={grant.arrival} />
      <FlyingCoins {...flight} coin={grant.coin} />
    </div>
  );
}

function pathToStore() {
  const from = { x: Positioning.width.peek() / 2, y: Positioning.height.peek() / 2 };
  const to = Util.getMidPositions(GameUIController.storeCoinIcon);
  const bend = { x: (from.x + to.x) / 2 + to.x / 4, y: (from.y + to.y) / 2 + to.y / 4 };
  return { path: new Path([from, bend, to]), size: Util.getSizes(GameUIController.storeCoinIcon).width };
}
