import { type Signal, signal } from '@preact/signals';
import * as clock from '../../platform/clock.ts';
import { Owner } from '../../platform/Owner.ts';

export interface Counted {
  /** The count pauses while this is false. */
  eventStarted: boolean;
  /** In seconds. */
  timeAtStart: number;
  finishCallback?: () => void;
}

/** Seconds that run out. */
export class Countdown extends Owner {
  /** So many are left. */
  readonly time: Signal<number>;
  private counted = clock.epoch();

  constructor(public props: Counted) {
    super();
    this.time = signal(Math.max(0, props.timeAtStart));
    if (props.timeAtStart <= 0) this.after(0, () => this.props.finishCallback?.());
    else this.every(1000, () => this.count());
  }

  /** Counts by the clock, since a phone in a pocket leaves seconds out. One that is set back gives none back. */
  private count(): void {
    const seconds = Math.round((clock.epoch() - this.counted) / 1000);
    this.counted += seconds * 1000;
    if (!this.props.eventStarted || seconds < 0) return;
    this.time.value = Math.max(0, this.time.peek() - seconds);
    if (this.time.peek() > 0) return;
    this.dispose();
    this.props.finishCallback?.();
  }
}
