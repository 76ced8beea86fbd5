import type { ComponentChildren } from 'preact';
import { moves } from '../../../../platform/motion/moves.ts';
import { Owner, useOwned } from '../../../../platform/Owner.ts';
import { refs } from '../../../../platform/refs.ts';
import type { ViewKey } from '../../../../platform/ViewKey.ts';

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

class Bounce extends Owner {
  readonly icon;

  constructor(duration: number, offset: number) {
    super();
    const run = this.controller(duration);
    this.icon = moves({ transform: () => `translateY(${run.value * offset}px)` });
    run.repeat({ reverse: true });
  }
}

/** Something that goes up and down to be noticed. */
export function BounceAnimation({ duration, offset, left, top, iconKey, children }: Props) {
  const state = useOwned(() => new Bounce(duration, offset));
  return (
    <div style={{ position: 'absolute', left: `${left}px`, top: `${top}px` }} ref={refs(state.icon, iconKey.ref)}>
      {children}
    </div>
  );
}
