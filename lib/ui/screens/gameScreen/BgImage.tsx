import { useState } from 'preact/hooks';
import { moves } from '../../../../platform/motion/moves.ts';
import { Blurred } from '../../../../platform/painting/effects.tsx';
import * as GameController from '../../../controller/GameController/index.ts';
import css from './BgImage.module.css';
import type { Shown } from './GameScreen.ts';

/** The country's picture behind the puzzle, and its blur on the way to the outro. */
export function BgImage({ screen }: Shown) {
  // A copy that fades in costs a frame less than a blur that grows.
  const [blur] = useState(() => moves({ opacity: () => screen.animations.outroOverlayFade() / 0.4 }));
  return (
    <div class={css.place}>
      <CountryPicture />
      {screen.showOutro.value && (
        <div class={css.place} ref={blur}>
          <Blurred sigma={2.8} class={css.place}>
            <CountryPicture />
          </Blurred>
        </div>
      )}
    </div>
  );
}

/** Fills its place with the country that the player is in. */
export function CountryPicture() {
  return <img class={css.picture} src={GameController.bgImage.value} alt="" />;
}
