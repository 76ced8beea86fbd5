import { useLayoutEffect } from 'preact/hooks';
import * as Util from '../../core/Util/index.ts';
import * as QVThemes from '../../game/QVThemes.ts';
import type { Popup } from '../../widgets/popups/BasePopup.ts';
import { PopupFrame } from '../../widgets/popups/PopupFrame.tsx';
import present from '../../widgets/present.module.css';
import { QVTimer } from '../../widgets/QVTimer.tsx';
import type { Pack } from './catalogue.ts';
import css from './DealPopup.module.css';
import * as DealsLogic from './DealsLogic/index.ts';
import { BundleDetailSection, PriceButton, StrikedPrice, ValueBadge } from './OfferViews.tsx';
import * as Payments from './Payments.ts';
import { getStrikedPriceAndDiscount } from './packs.ts';
import { getPackUIData } from './storeScreen/StoreUIConfig.ts';

interface Props {
  popup: Popup;
  type: DealsLogic.DealType;
  pack: Pack;
  track: (action: string) => void;
}

export function DealPopup({ popup, type, pack, track }: Props) {
  useLayoutEffect(() => void Payments.fetchMissingPrices(), []);
  const old = getStrikedPriceAndDiscount(pack);
  const buy = () => {
    track('click');
    Payments.makePurchaseWrapper(pack);
  };
  return (
    <PopupFrame
      popup={popup}
      height={1730}
      width={1250}
      class={`${css.panel} ${css[type]}`}
      closeButton={{ x: -2, y: -80 }}
    >
      <img class={`${css.rays} ${present.rays}`} src={QVThemes.url('rays.png')} alt="" />
      <img class={css.hill} src={QVThemes.url('deals_popup_bg.png')} alt="" />
      <img
        class={css.banner}
        src={QVThemes.url(type === 'ld' ? 'popup_banner_purple.png' : 'popup_banner_pink.png')}
        alt=""
      />
      <h1 class={css.title}>{pack.name}</h1>
      <img class={`${css.chest} ${present.picture}`} src={QVThemes.url(getPackUIData(pack).imageName)} alt="" />
      <BundleDetailSection components={pack.components} class={css.contents} />
      <ValueBadge class={`${css.badge} ${present.badge}`} />
      {old && <StrikedPrice price={old.formattedStrikedPrice} class={css.old} />}
      <div class={`${css.buy} ${present.button}`}>
        <PriceButton name="buyDeal" class={css.price} onTap={buy}>
          {Payments.getPackPrice(pack.id) ?? ' '}
        </PriceButton>
      </div>
      <footer class={css.time}>
        <img class={css.clock} src={QVThemes.url('clock.png')} alt="" />
        <QVTimer
          eventStarted
          timeAtStart={DealsLogic.getTimeLeft()}
          prefixText="Ends in : "
          timerFormatter={Util.getFormattedTimeInDaysWithSeconds}
          timeUp="Ends in : 00hr 00min 00s"
        />
      </footer>
    </PopupFrame>
  );
}
