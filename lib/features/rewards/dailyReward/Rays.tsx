import { moves } from '../../../../platform/motion/moves.ts';
import { TintedImage } from '../../../../platform/painting/effects.tsx';
import { Vector } from '../../../../platform/vector/Vector.tsx';
import * as QVThemes from '../../../game/QVThemes.ts';
import css from './Rays.module.css';

/** Light from an open box, around the point that it is put at. */
export function Rays({ size, isStill, class: name }: { size: () => number; isStill?: boolean; class: string }) {
  return (
    <div class={`${css.rays} ${name}`} ref={moves({ scale: size })}>
      <TintedImage url={QVThemes.url('glow.png')} fill="#fff3b8" class={css.glow} />
      <Vector name="rays" animation={isStill ? 'Rays_Animation_Static' : 'Rays_Only_Animation'} />
    </div>
  );
}
