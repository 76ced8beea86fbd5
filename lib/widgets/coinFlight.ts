import { linear } from '../../platform/motion/curves.ts';
import { passing } from '../../platform/motion/passing.ts';

/** How far one of the flying coins has come, and how it looks there. */
export interface FlyingCoin {
  /** The share of the path that it has behind it. */
  way: number;
  scale: number;
  opacity: number;
}

/** Each coin leaves a little after the one before. */
const DELAY = 66;
const way = passing({ 0: 0, 581: 1 });
const presence = passing({ 0: 0, 83: 1, 523: 1, 581: 0 });

/** Flies `FlyingCoins` from a reward to the balance: they grow to this size on their way, and land small. */
export function coinFlight(largest: number): (ms: number, index: number) => FlyingCoin {
  const size = passing({ 0: 1, 415: largest, 581: 0.5 }, linear);
  return (ms, index) => {
    const own = ms - DELAY * index;
    return { way: way(own), scale: size(own), opacity: presence(own) };
  };
}
