import type { ComponentChildren } from 'preact';
import css from './StreakCircle.module.css';

interface Props {
  days: number;
  /** There was never a day to count. */
  isStart?: boolean;
  class?: string;
  children?: ComponentChildren;
}

/** The number of days in a row, on the blue of the streak. */
export function StreakCircle({ days, isStart, class: name = '', children }: Props) {
  return (
    <div class={`${css.circle} ${name}`}>
      {isStart ? (
        'START'
      ) : (
        <>
          <b>{days}</b>
          {days === 1 ? 'DAY' : 'DAYS'}
        </>
      )}
      {children}
    </div>
  );
}
