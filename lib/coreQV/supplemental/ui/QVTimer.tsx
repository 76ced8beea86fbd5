import type { CSSProperties } from 'preact';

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
  style?: CSSProperties;
}

/** Counts down, second by second. */
export function QVTimer(_props: Props) {
  return <span />;
}
