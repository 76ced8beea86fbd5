import { useState } from 'preact/hooks';
import { moves } from '../../platform/motion/moves.ts';
import type { Path } from '../../platform/motion/Path.ts';
import * as QVThemes from '../game/QVThemes.ts';
import type { FlyingCoin } from './coinFlight.ts';
import css from './FlyingCoins.module.css';

interface Props {
  /** What the middles of the coins follow. */
  path: Path;
  /** In pixels. */
  size: number;
  /** Tells how each coin is just now; 0 flies first. */
  coin: (index: number) => FlyingCoin;
  /** What they look like, where they aren't the game's. */
  url?: string;
}

/** Four coins on their way across the screen, however many there are to win. */
export function FlyingCoins(flight: Props) {
  return (
    <div class={css.sky}>
      {[3, 2, 1, 0].map((index) => (
        <Coin {...flight} index={index} key={index} />
      ))}
    </div>
  );
}

function Coin({ path, size, coin, url = QVThemes.url('coin_01.png'), index }: Props & { index: number }) {
  const [motion] = useState(() =>
    moves({
      transform() {
        const { way, scale } = coin(index);
        const { x, y } = path.at(way);
        return `translate(${x - size / 2}px, ${y - size / 2}px) scale(${scale})`;
      },
      opacity: () => coin(index).opacity,
    }),
  );
  return <img class={css.coin} style={{ width: `${size}px` }} src={url} alt="" ref={motion} />;
}
