import { Blurred } from '../../../platform/painting/effects.tsx';
import * as GameController from '../../game/GameController/index.ts';
import css from './CountryPicture.module.css';

/** Fills its place with the country that the player is in. */
export function CountryPicture() {
  return <img class={css.picture} src={GameController.bgImage.value} alt="" />;
}

/** Likewise, behind what matters more. */
export function BlurredCountry({ sigma = 2.8, saturation }: { sigma?: number; saturation?: number }) {
  return (
    <Blurred sigma={sigma} saturation={saturation} class={css.blurred}>
      <CountryPicture />
    </Blurred>
  );
}
