import * as QVThemes from '../../game/QVThemes.ts';
import css from './ButtonNudge.module.css';
import * as ButtonNudgeLogic from './ButtonNudgeLogic.ts';

/** Draws the eye to a button from behind: a glow that comes and goes, or a ring that turns. */
export function ButtonNudge() {
  const { isGlow, isAnimated } = ButtonNudgeLogic;
  if (!isGlow) return <div class={`${css.ring} ${isAnimated ? css.turning : ''}`} />;
  const light = `url("${QVThemes.url('glow.png')}")`;
  return (
    <>
      <div
        class={isAnimated ? css.glow : css.still}
        // One above the other, for more light.
        style={{ backgroundImage: `${light}, ${light}` }}
      />
      <div class={css.halo} />
    </>
  );
}
