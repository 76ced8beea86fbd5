import * as QVThemes from '../../game/QVThemes.ts';
import { CustomButton } from '../../widgets/CustomButton.tsx';
import look from '../../widgets/look.module.css';
import type { Popup } from '../../widgets/popups/BasePopup.ts';
import { PopupHeader } from '../../widgets/popups/PopupComponents.tsx';
import { PopupFrame } from '../../widgets/popups/PopupFrame.tsx';
import present from '../../widgets/present.module.css';
import { Stars } from '../../widgets/Stars.tsx';
import * as GameAds from './GameAds/index.ts';
import css from './WatchToEarnPopup.module.css';
import { coinKey, watch } from './WatchToEarnPopup.ts';

/** On the coins. */
const stars = [
  [100, 46, 96],
  [58, 39, 51],
] as const;

export function WatchToEarnPopup({ popup }: { popup: Popup }) {
  return (
    <PopupFrame popup={popup} height={680} width={1250} class={`${look.panel} ${css.panel}`}>
      <PopupHeader>Earn FREE Coins!</PopupHeader>
      <img class={`${css.coins} ${present.picture}`} src={QVThemes.url('coin_stack.png')} alt="" ref={coinKey.ref} />
      <Stars picture="Star.png" places={stars} class={css.stars} />
      <b class={css.amount}>+{GameAds.rewardCoins}</b>
      <div class={`${css.watch} ${present.button}`}>
        <CustomButton name="watchVideo" btnColor="green" class={css.button} onTap={watch}>
          <img class={css.film} src={QVThemes.url('icon_w2e.png')} alt="" />
          Watch Video
        </CustomButton>
      </div>
    </PopupFrame>
  );
}
