import { useLayoutEffect } from 'preact/hooks';
import { Path } from '../../../../platform/motion/Path.ts';
import { passing } from '../../../../platform/motion/passing.ts';
import { Owner, useOwned } from '../../../../platform/Owner.ts';
import * as QuestManagerViewModel from '../../../../vexo/centre/QuestManagerViewModel/index.ts';
import * as UiKit from '../../../../vexo/centre/UiKit.ts';
import { FlyingCoins } from '../../../widgets/FlyingCoins.tsx';
import { flights, landings } from './claiming.ts';

type FlightProps = (typeof flights.value)[number];

/** In milliseconds: between two of the four coins, and of each one's way. */
const DELAY = 200;
const WAY = 1000;
/** They start slowly, and are at their fastest when they arrive. */
const way = passing({ 0: 0, [WAY]: 1 }, (t) => 1 - Math.cos((t * Math.PI) / 2));

class FlightState extends Owner {
  private readonly run = this.controller(3 * DELAY + WAY);
  readonly path: Path;

  constructor(flight: FlightProps) {
    super();
    this.path = new Path([flight.start, flight.end]);
    for (const coin of [0, 1, 2, 3]) this.after(coin * DELAY + WAY, () => landings.value++);
    this.run.forward().then(() => {
      flights.value = flights.peek().filter((other) => other !== flight);
      flight.onEnd();
    });
  }

  readonly coin = (index: number) => {
    const ms = this.run.ms - index * DELAY;
    return { way: way(ms), scale: 1, opacity: ms >= 0 && ms < WAY ? 1 : 0 };
  };
}

/** Lies above all of a quest centre: what was claimed flies to the wallet. */
export function CoinGrantAnimation() {
  useLayoutEffect(
    () => () => {
      flights.value = [];
    },
    [],
  );
  return flights.value.map((flight) => <Flight key={flight} flight={flight} />);
}

function Flight({ flight }: { flight: FlightProps }) {
  const { path, coin } = useOwned(() => new FlightState(flight));
  const size = 6.5 * UiKit.getMetrics().safeWidthBlock;
  return <FlyingCoins path={path} size={size} coin={coin} url={QuestManagerViewModel.getUserCoinImage()} />;
}
