import { type Signal, signal } from '@preact/signals';
import { easeOut } from '../../../../platform/motion/curves.ts';
import { moves } from '../../../../platform/motion/moves.ts';
import { passing } from '../../../../platform/motion/passing.ts';
import { mix } from '../../../../platform/motion/tweens.ts';
import { Owner } from '../../../../platform/Owner.ts';
import { refs } from '../../../../platform/refs.ts';
import { coinIcon, landings } from './claiming.ts';

const swelling = passing({ 0: 1, 80: 1.18, 160: 1 }, easeOut);

/** The coins that a quest centre shows. Their number counts up, and the coin beside it swells with each that lands on it. */
export class Wallet extends Owner {
  /** The number that is shown. */
  readonly count: Signal<number>;
  /** What it counts up to. */
  target: number;
  private start: number;
  private readonly run;
  private readonly swell = this.controller(160);
  readonly coin = refs(coinIcon.ref, moves({ scale: () => swelling(this.swell.ms) }));

  constructor(coins: number, duration: number) {
    super();
    this.start = coins;
    this.target = coins;
    this.count = signal(coins);
    this.run = this.controller(duration);
    this.own(
      this.run.onValue((part) => {
        this.count.value = Math.round(mix(this.start, this.target, part));
      }),
    );
    const landed = landings.peek();
    this.effect(() => {
      if (landings.value > landed) this.swell.forward(0);
    });
  }

  get isCounting(): boolean {
    return this.run.isAnimating;
  }

  /** Resolves when the number has arrived, unless it has another target by then. */
  countTo(coins: number): Promise<void> {
    this.start = this.count.peek();
    this.target = coins;
    return this.run.forward(0);
  }
}
