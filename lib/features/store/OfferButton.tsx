import * as QVThemes from '../../game/QVThemes.ts';
import * as TrackUtil from '../../game/TrackUtil/index.ts';
import { SideButton } from '../../widgets/SideButton.tsx';
import { DealsIcon } from './DealsIcon.tsx';
import * as DealsLogic from './DealsLogic/index.ts';
import * as NoAdsController from './NoAdsController.ts';
import css from './OfferButton.module.css';

/** The running deal's button. Without a deal, it sells the game without adverts. */
export function OfferButton({ isNoAdsOffered }: { isNoAdsOffered: boolean }) {
  const deal = DealsLogic.activeDealType.value;
  if (deal) return <DealsIcon key={DealsLogic.getPackKey()} activeDealType={deal} />;
  if (!isNoAdsOffered) return null;
  const buy = () => {
    TrackUtil.sendDialogTracking(TrackUtil.getCurrentScreenTracking(), 'no_ads');
    NoAdsController.buyNoAdsPackage();
  };
  return (
    <SideButton name="noAdsButton" onTap={buy}>
      <img class={css.noAds} src={QVThemes.url('icon_no_ads.png')} alt="No ads" />
    </SideButton>
  );
}
