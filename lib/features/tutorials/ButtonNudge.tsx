import { moves } from '../../../platform/motion/moves.ts';
import { Owner, useOwned } from '../../../platform/Owner.ts';
import * as QVThemes from '../../game/QVThemes.ts';
import css from './ButtonNudge.module.css';
import * as ButtonNudgeLogic from './ButtonNudgeLogic.ts';

class NudgeState extends Owner {
  private readonly isGlow = ButtonNudgeLogic.isGlow;
  readonly run = this.controller(this.isGlow ? 1000 : 2500);

  constructor() {
    super();
    if (ButtonNudgeLogic.isAnimated) this.run.repeat({ reverse: this.isGlow });
  }
}

/** Draws the eye to a button from behind: a glow that comes and goes, or a ring that turns. */
export function ButtonNudge() {
  const { run } = useOwned(() => new NudgeState());
  if (!ButtonNudgeLogic.isGlow) {
    return <div class={css.ring} ref={moves({ transform: () => `rotate(${run.value}turn)` })} />;
  }
  const light = `url("${QVThemes.url('glow.png')}")`;
  return (
    <>
      <div
        class={ButtonNudgeLogic.isAnimated ? css.glow : css.still}
        // One above the other, for more light.
        style={{ backgroundImage: `${light}, ${light}` }}
        ref={moves({ opacity: () => 1 - run.value })}
      />
      <div class={css.halo} />
    </>
  );
}
