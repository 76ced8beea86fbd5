import { useLayoutEffect } from 'preact/hooks';
import * as QVThemes from '../../game/QVThemes.ts';
import type { Popup } from '../../widgets/popups/BasePopup.ts';
import { PopupFrame } from '../../widgets/popups/PopupFrame.tsx';
import present from '../../widgets/present.module.css';
import * as NoAdsController from './NoAdsController.ts';
import css from './NoAdsPopup.module.css';
import { buy } from './NoAdsPopup.ts';
import { PriceButton } from './OfferViews.tsx';
import * as Payments from './Payments.ts';

export function NoAdsPopup({ popup }: { popup: Popup }) {
  useLayoutEffect(() => void Payments.fetchMissingPrices(), []);
  return (
    <PopupFrame popup={popup} height={1250} width={1250} class={css.panel} closeButton={{ x: 50, y: -80 }}>
      <div class={css.light} />
      <img class={`${css.rays} ${present.rays}`} src={QVThemes.url('rays.png')} alt="" />
      <img class={css.banner} src={QVThemes.url('popup_banner_red_1.png')} alt="" />
      <h1 class={css.title}>Remove Ads</h1>
      <img class={`${css.picture} ${present.picture}`} src={QVThemes.url('icon_no_ads.png')} alt="" />
      <p class={css.text}>
        Upgrade to an
        <br />
        Ad-free experience.
      </p>
      <div class={`${css.buy} ${present.button}`}>
        <PriceButton name="buyNoAds" class={css.price} onTap={buy}>
          {Payments.getPackPrice(NoAdsController.getNoAdsPackagePricingPackage())}
        </PriceButton>
      </div>
    </PopupFrame>
  );
}
