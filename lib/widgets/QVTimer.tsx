import { type Signal, signal } from '@preact/signals';
import * as clock from '../../platform/clock.ts';
import { Owner, useOwned } from '../../platform/Owner.ts';
import * as Util from '../core/Util/index.ts';

interface Props {
  /** The count pauses while this is false. */
  eventStarted: boolean;
  /** In seconds. Another value makes a new count only with another `key`. */
  timeAtStart: number;
  finishCallback?: () => void;
  prefixText?: string;
  /** 1: "01d 01h 01m", 2: "61:01", 3: "1d 1h"; otherwise "25:01:01". */
  timeFormat?: 1 | 2 | 3;
  timerFormatter?: (seconds: number) => string;
  /** Stands there when the time is up. */
  timeUp?: string;
  class?: string;
}

class Countdown extends Owner {
  readonly time: Signal<number>;
  private counted = clock.epoch();

  constructor(public props: Props) {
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

function formatOf(timeFormat?: number): (seconds: number) => string {
  if (timeFormat === 1) return Util.getFormattedTimeWithUnits;
  if (timeFormat === 2) return (seconds) => Util.getFormattedTimeInMinutes(seconds, true);
  return timeFormat === 3 ? Util.getFormattedTimeWithFirstTwoUnits : Util.getFormattedTime;
}

/** Counts down, second by second. */
export function QVTimer(props: Props) {
  const state = useOwned(() => new Countdown(props));
  state.props = props;
  const { prefixText = '', timeFormat, timerFormatter = formatOf(timeFormat), timeUp } = props;
  const time = state.time.value;
  return (
    <span class={props.class}>{time === 0 && timeUp !== undefined ? timeUp : prefixText + timerFormatter(time)}</span>
  );
}
