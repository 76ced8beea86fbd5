import { type Signal, signal } from '@preact/signals';
import { linear } from '../../../../platform/motion/curves.ts';
import type { Timeline } from '../../../../platform/motion/Timeline.ts';
import * as GameEconomy from '../../../core/GameEconomy/index.ts';
import type { Rewards } from '../../../game/model/Rewards.ts';
import * as SoundController from '../../../game/SoundController.ts';

/** What is in a gift box: it comes out and flies into the store block, which counts the coins as they arrive. */
export interface Haul {
  rewards: Rewards;
  isOut: Signal<boolean>;
  flight: () => number;
  coins: () => number;
  arrival: () => number;
}

/** For rewards that fly at a moment of a scene. The balance has them in it, whether they are the player's yet or not. */
export function haulOf(rewards: Rewards, scene: Timeline, start: number, balance = GameEconomy.cash.peek()): Haul {
  const flight = scene.move({ [start]: 0, [start + 500]: 1 }, linear);
  const coins = scene.move({ [start + 300]: balance - rewards.getCoinRewardValue(), [start + 750]: balance });
  const arrival = scene.move({ [start + 210]: 0, [start + 710]: 1 }, linear);
  scene.cue(start + 200, () => SoundController.playSound('coin_grant.mp3'));
  return {
    rewards,
    isOut: signal(false),
    flight: () => flight.value,
    coins: () => coins.value,
    arrival: () => arrival.value,
  };
}
