import type { ComponentChildren } from 'preact';
import { useState } from 'preact/hooks';
import { linear } from '../../../../platform/motion/curves.ts';
import { moves } from '../../../../platform/motion/moves.ts';
import { passing } from '../../../../platform/motion/passing.ts';
import { mix, type Point } from '../../../../platform/motion/tweens.ts';
import { Owner, useOwned } from '../../../../platform/Owner.ts';
import type { ViewKey } from '../../../../platform/ViewKey.ts';
import * as GameEconomy from '../../../core/GameEconomy/index.ts';
import * as Util from '../../../core/Util/index.ts';
import * as GameUIController from '../../../game/GameUIController.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import * as SoundController from '../../../game/SoundController.ts';
import { StoreScreenIcon } from '../../store/StoreIconBlock.tsx';
import type { Shown } from './GameScreenState.ts';
import css from './RewardFlights.module.css';
import { type Coins, durationOf } from './Rewards.ts';

/** Coins and wheels on their way from the answers that have brought them. */
export function RewardFlights({ screen, board }: Shown) {
  return screen.rewards.flying.value.map((reward) =>
    reward.is === 'coins' ? (
      <CoinFlight key={reward} reward={reward} letters={board.answerWordKeys[reward.word]} />
    ) : (
      <Wheel key={reward} from={board.riverRaceWheelKeys[reward.word]} to={screen.riverRaceScoreHolderWheelKey} />
    ),
  );
}

/** Where something flies from or to, and how large it is there. */
interface Stop extends Point {
  size: number;
}

function stopAt(key: ViewKey): Stop {
  return { ...Util.getMidPositions(key), size: Util.getSizes(key).height };
}

interface Flight {
  from: Stop;
  to: Stop;
  /** How far it has come. */
  way: () => number;
  opacity?: () => number;
  children: ComponentChildren;
}

function Flying({ way, opacity, children, ...stops }: Flight) {
  // The answer changes while they fly.
  const [{ from, to }] = useState(stops);
  const transform = () => {
    const [x, y] = [mix(from.x, to.x, way()), mix(from.y, to.y, way())];
    return `translate(${x}px, ${y}px) scale(${mix(from.size / to.size || 0, 1, way())})`;
  };
  return (
    <div class={css.flying} style={{ '--size': `${to.size}px` }} ref={moves({ transform, opacity })}>
      {children}
    </div>
  );
}

const coinWay = passing({ 580: 0, 1310: 1 });
/** Of an answer that pays nothing. */
const blankFade = passing({ 0: 1, 100: 0 }, linear);

/** Each letter sends a coin, the last one first, and the purse counts them. */
class CoinFlightState extends Owner {
  readonly run;
  readonly coins;
  readonly arrival;

  constructor(private readonly reward: Coins) {
    super();
    const balance = GameEconomy.cash.peek();
    const end = durationOf(reward);
    const count = passing({ 1245: balance - reward.coins, [end]: balance }, linear);
    const arrival = passing({ 980: 0, [end]: reward.isBlank ? 0 : 1 }, linear);
    this.coins = () => count(this.run.ms);
    this.arrival = () => arrival(this.run.ms);
    this.run = this.controller(end);
    this.run.forward();
    if (!reward.isBlank) this.after(580, () => SoundController.playSound('coin_grant.mp3'));
  }

  wayOf(letter: number): number {
    return coinWay(this.run.ms - 65 * (this.reward.word.length - 1 - letter));
  }
}

function CoinFlight({ reward, letters }: { reward: Coins; letters: readonly ViewKey[] }) {
  const state = useOwned(() => new CoinFlightState(reward));
  const purse = stopAt(GameUIController.storeCoinIcon);
  return (
    <>
      <StoreScreenIcon coins={state.coins} arrival={state.arrival} />
      {letters.map((key, i) => {
        if (i === 0 && reward.wasHinted) return null;
        const letter = stopAt(key);
        return reward.isBlank ? (
          <Flying key={i} from={letter} to={letter} way={() => 0} opacity={() => blankFade(state.run.ms)}>
            _
          </Flying>
        ) : (
          <Flying key={i} from={letter} to={purse} way={() => state.wayOf(i)}>
            <img class={css.picture} src={QVThemes.url('coin_01.png')} alt="" />
          </Flying>
        );
      })}
    </>
  );
}

class WheelState extends Owner {
  readonly run = this.controller(995);

  constructor() {
    super();
    this.run.forward();
  }
}

const wheelWay = passing({ 580: 0, 995: 1 });
const wheelFade = passing({ 945: 1, 995: 0 }, linear);

/** The wheel, and what follows it: each 35 ms behind the one before. The last one lies below the others. */
const trail = [
  { opacity: 0.1, size: 0.38 },
  { opacity: 0.2, size: 0.53 },
  { opacity: 0.34, size: 0.69 },
  { opacity: 0.5, size: 0.84 },
  { opacity: 1, size: 1 },
].map((look, i, { length }) => ({ ...look, delay: 35 * (length - 1 - i) }));

/** Rests at its answer until the letters have landed there. */
function Wheel({ from, to }: { from: ViewKey; to: ViewKey }) {
  const { run } = useOwned(() => new WheelState());
  return trail.map(({ opacity, size, delay }) => {
    const way = () => wheelWay(run.ms - delay);
    const fade = () => (delay === 0 || way() > 0 ? opacity * wheelFade(run.ms) : 0);
    return (
      <Flying key={delay} from={stopAt(from)} to={stopAt(to)} way={way} opacity={fade}>
        <img
          class={`${css.picture} ${css.wheel}`}
          style={{ scale: `${size}` }}
          src={QVThemes.url('icon_wheel_1.png')}
          alt=""
        />
      </Flying>
    );
  });
}
