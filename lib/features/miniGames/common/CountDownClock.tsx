import { useMemo } from 'preact/hooks';
import { moves } from '../../../../platform/motion/moves.ts';
import css from './CountDownClock.module.css';

interface Props {
  /** What is left of the time, of 1. Only the arc follows it. */
  animation: { readonly value: number };
  backgroundColor: string;
  color: string;
  /** In pixels. The middle of its stroke runs along the edge of the box. */
  arcWidth: number;
}

/** A ring, and over it an arc from the top on, clockwise. */
export function CountDownClock({ animation, backgroundColor, color, arcWidth }: Props) {
  const arc = useMemo(
    () => moves({ draw: (element) => element.setAttribute('stroke-dasharray', `${animation.value} 1`) }),
    [animation],
  );
  return (
    <svg class={css.clock} stroke-width={arcWidth} aria-hidden="true">
      <circle cx="50%" cy="50%" r="50%" stroke={backgroundColor} />
      <circle cx="50%" cy="50%" r="50%" stroke={color} pathLength="1" ref={arc} />
    </svg>
  );
}
