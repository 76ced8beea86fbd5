import { useOwned } from '../../platform/Owner.ts';
import * as Util from '../core/Util/index.ts';
import { Countdown, type Counted } from './Countdown.ts';

/** Another time at the start makes a new count only with another `key`. */
interface Props extends Counted {
  prefixText?: string;
  /** 1: "01d 01h 01m", 2: "61:01", 3: "1d 1h"; otherwise "25:01:01". */
  timeFormat?: 1 | 2 | 3;
  timerFormatter?: (seconds: number) => string;
  /** Stands there when the time is up. */
  timeUp?: string;
  class?: string;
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
