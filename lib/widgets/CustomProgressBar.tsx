import { moves } from '../../platform/motion/moves.ts';
import css from './CustomProgressBar.module.css';
import look from './look.module.css';

interface Props {
  name?: string;
  /** How full it is, from 0 to 1. What it reads of signals and controllers moves the bar. */
  share: () => number;
  /** Gives the track its size and look. */
  class: string;
  /** Gives the filled part its colour and the shape of its end; without it, the theme's. */
  fill?: string;
}

export function CustomProgressBar({ name, share, class: track, fill = look.fill }: Props) {
  // It is pushed in from the left, so its end keeps its shape and nothing is laid out anew.
  const transform = () => `translateX(${100 * Math.min(1, share()) - 100}%)`;
  return (
    <div class={`${css.track} ${track}`} data-key={name}>
      <div class={`${css.fill} ${fill}`} ref={moves({ transform })} />
    </div>
  );
}
