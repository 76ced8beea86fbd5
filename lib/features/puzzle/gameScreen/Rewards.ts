import { signal } from '@preact/signals';
import { now } from '../../../../platform/clock.ts';
import type { Owner } from '../../../../platform/Owner.ts';

/** What a found answer brings beside itself. */
type Reward = Coins | { is: 'wheel'; word: string };

export interface Coins {
  is: 'coins';
  word: string;
  coins: number;
  /** Hidden words that pay nothing only show where their letters were. */
  isBlank: boolean;
  /** A hint had shown the first letter. */
  wasHinted: boolean;
}

/** How long it is on its way, in ms. Of an answer's coins, each sets off a little after the one before. */
export function durationOf(reward: Reward): number {
  return reward.is === 'coins' ? 1245 + 65 * reward.word.length : 995;
}

/** The rewards that are on their way across the screen. They are the player's already. */
export class Rewards {
  readonly flying = signal<readonly Reward[]>([]);
  private end = 0;

  constructor(private readonly owner: Owner) {}

  show(reward: Reward, onEnd?: () => void): void {
    const duration = durationOf(reward);
    this.flying.value = [...this.flying.peek(), reward];
    this.end = Math.max(this.end, now() + duration);
    this.owner.after(duration, () => {
      this.flying.value = this.flying.peek().filter((other) => other !== reward);
      onEnd?.();
    });
  }

  /** Until the last one has arrived, in ms. */
  timeLeft(): number {
    return this.end - now();
  }
}
