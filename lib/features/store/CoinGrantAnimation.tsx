import { easeInOut, linear } from '../../../platform/motion/curves.ts';
import { Path } from '../../../platform/motion/Path.ts';
import { passing } from '../../../platform/motion/passing.ts';
import { mix, type Point } from '../../../platform/motion/tweens.ts';
import { Owner, useOwned } from '../../../platform/Owner.ts';
import type { ViewKey } from '../../../platform/ViewKey.ts';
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
  /** What they fly from; without it, they are there for a moment before they fly. */
  coin?: ViewKey;
  onEnd?: () => void;
}

/** The first coin's appearance, its way and its landing. Each of the others is 70 ms later than the one before. */
const fromScreen = {
  appearance: passing({ 0: 0, 160: 1 }),
  way: passing({ 410: 0, 910: 1 }),
  landing: passing({ 810: 1, 910: 0 }),
  arrival: passing({ 850: 0, 1120: 1 }, linear),
};
const fromPopup = {
  appearance: passing({ 500: 0, 585: 1 }),
  way: passing({ 500: 0, 1085: 1 }),
  landing: passing({ 1000: 1, 1085: 0 }),
  arrival: passing({ 700: 0, 1295: 1 }, linear),
};

class Grant extends Owner {
  private readonly run;
  private readonly course;
  private readonly startSize;
  readonly flight;

  constructor({ coin, onEnd }: Props) {
    super();
    const size = Util.getSizes(GameUIController.storeCoinIcon).width;
    this.course = coin ? fromPopup : fromScreen;
    this.run = this.controller(coin ? 1295 : 1120);
    this.startSize = coin ? Util.getSizes(coin).width / size : 4.2;
    this.flight = { path: pathToStore(coin ? Util.getMidPositions(coin) : middleOfScreen()), size };
    this.run.forward().then(onEnd);
  }

  readonly arrival = () => this.course.arrival(this.run.ms);

  readonly coin = (index: number) => {
    const ms = this.run.ms - 70 * index;
    const way = this.course.way(ms);
    return { way, scale: mix(this.startSize, 1, way), opacity: this.course.appearance(ms) * this.course.landing(ms) };
  };
}

export function CoinGrantAnimation(props: Props) {
  const grant = useOwned(() => new Grant(props));
  const { balance, amount } = props;
  return (
    <div style={theme.styleOf(GameUIController.getColorGradients())}>
      <StoreScreenIcon coins={() => balance + amount * easeInOut(grant.arrival())} arrival={grant.arrival} />
      <FlyingCoins {...grant.flight} coin={grant.coin} />
    </div>
  );
}

function middleOfScreen(): Point {
  return { x: Positioning.width.peek() / 2, y: Positioning.height.peek() / 2 };
}

function pathToStore(from: Point): Path {
  const to = Util.getMidPositions(GameUIController.storeCoinIcon);
  const bend = { x: (from.x + to.x) / 2 + to.x / 4, y: (from.y + to.y) / 2 + to.y / 4 };
  return new Path([from, bend, to]);
}
