import type { ComponentChildren } from 'preact';
import type { ViewKey } from '../../../../platform/ViewKey.ts';
import css from './BounceAnimation.module.css';

interface Props {
  /** One way, in milliseconds. */
  duration: number;
  /** How far it bounces, and where it stands at rest; all in pixels. */
  offset: number;
  left: number;
  top: number;
  iconKey: ViewKey;
  children: ComponentChildren;
}

/** Something that goes up and down to be noticed. */
export function BounceAnimation({ duration, offset, left, top, iconKey, children }: Props) {
  const style = { left: `${left}px`, top: `${top}px`, '--offset': `${offset}px`, animationDuration: `${duration}ms` };
  return (
    <div class={css.bouncing} style={style} ref={iconKey.ref}>
      {children}
    </div>
  );
}
