import { useOwned } from '../../../platform/Owner.ts';
import { Fitted, TintedImage } from '../../../platform/painting/effects.tsx';
import * as QVThemes from '../../game/QVThemes.ts';
import { CustomButton } from '../../widgets/CustomButton.tsx';
import { Stars } from '../../widgets/Stars.tsx';
import * as StampCollectionController from './StampCollectionController/index.ts';
import css from './StampOverlay.module.css';
import { type StampOverlayActions, StampOverlayState } from './StampOverlayState.ts';
import { CollectedStampUI } from './StampViews.tsx';

/** Around the stamp, from its middle. */
const stars = [
  [-540, -486, 92],
  [472, -538, 60],
  [490, -428, 116],
  [-570, 150, 60],
  [444, 278, 84],
  [-522, 366, 108],
  [-600, -160, 40],
  [578, -2, 44],
] as const;

/** One stamp in full light, with what there is to tell of it. */
export function StampOverlay({ countryCode, ...actions }: { countryCode: string } & StampOverlayActions) {
  const overlay = useOwned(() => new StampOverlayState(actions));
  const { name, country, fact, orientation } = StampCollectionController.getStampData(countryCode);
  return (
    <main class={`${css.screen} ${css[orientation]}`} ref={overlay.all} data-key="stampOverlay">
      <div class={css.night} ref={overlay.light}>
        <div class={css.glow} />
        <div class={css.rays}>
          <TintedImage url={QVThemes.url('rays.png')} fill="#d8a2ff" />
        </div>
      </div>
      <div class={css.title} ref={overlay.title}>
        <Fitted class={css.name}>{name}</Fitted>
        <Fitted class={css.country}>{country}</Fitted>
      </div>
      <div class={css.stamp} ref={overlay.stamp}>
        <CollectedStampUI countryCode={countryCode} class={css.picture} />
      </div>
      <Stars picture="Star.png" places={stars} class={css.stars} />
      <p class={css.fact} ref={overlay.fact}>
        {fact}
      </p>
      <div class={css.back} ref={overlay.button}>
        <CustomButton name="stampBack" class={css.button} onTap={() => overlay.goBack()}>
          Back
        </CustomButton>
      </div>
    </main>
  );
}
