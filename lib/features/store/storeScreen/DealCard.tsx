import * as Util from '../../../core/Util/index.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import { QVTimer } from '../../../widgets/QVTimer.tsx';
import * as DealsLogic from '../DealsLogic/index.ts';
import { BundleDetailSection, ValueBadge } from '../OfferViews.tsx';
import css from './DealCard.module.css';
import { NamePlate, OfferTag, PackFrame, PackPicture, type PackProps } from './PackFrame.tsx';

/** A lightning deal, or one that calls the player back: the same in other colours. */
export function DealCard({ pack, onBuy }: PackProps) {
  return (
    <PackFrame pack={pack} class={`${css.deal} ${pack.type === 'LD' ? css.lightning : css.reactivation}`} onBuy={onBuy}>
      <div class={css.panel}>
        <div class={css.window}>
          <img class={css.rays} src={QVThemes.url('rays.png')} alt="" />
        </div>
        <div class={css.foot}>{pack.name}</div>
      </div>
      <PackPicture pack={pack} class={css.chest} />
      <NamePlate fill="var(--frame)" class={css.plate}>
        <img class={css.clock} src={QVThemes.url('clock.png')} alt="" />
        <QVTimer
          eventStarted
          timeAtStart={DealsLogic.getTimeLeft()}
          timerFormatter={Util.getFormattedTimeInDaysWithSeconds}
          timeUp="00hr 00min 00s"
        />
      </NamePlate>
      <BundleDetailSection components={pack.components} class={css.contents} />
      {pack.popularTag && <OfferTag tagType="offer_tag_red.png" />}
      <ValueBadge class={css.badge} />
    </PackFrame>
  );
}
