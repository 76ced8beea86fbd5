import * as QVThemes from '../../../game/QVThemes.ts';
import { Badge, BundleDetailSection } from '../OfferViews.tsx';
import { getStrikedPriceAndDiscount } from '../packs.ts';
import { DealCard } from './DealCard.tsx';
import css from './PackCard.module.css';
import { NamePlate, OfferTag, PackFrame, PackPicture, type PackProps } from './PackFrame.tsx';

/** What can be bought at any time lies on cream with a golden edge; only the deal is in colour. */
export function PackCard(props: PackProps) {
  const { type } = props.pack;
  if (type === 'COINS') return <CoinPackCard {...props} />;
  if (type === 'BUNDLE') return <BundleCard {...props} />;
  return type === 'NO_ADS' ? <NoAdsCard {...props} /> : <DealCard {...props} />;
}

function CoinPackCard({ pack, onBuy }: PackProps) {
  return (
    <PackFrame pack={pack} class={`${css.gold} ${css.coinPack}`} onBuy={onBuy}>
      <PackPicture pack={pack} class={css.stack} />
      {pack.popularTag && <OfferTag tagType="offer_tag_red.png" />}
      <div class={css.amount}>{`x  ${pack.components.coins}`}</div>
    </PackFrame>
  );
}

function BundleCard({ pack, onBuy }: PackProps) {
  const discount = getStrikedPriceAndDiscount(pack)?.discount;
  return (
    <PackFrame pack={pack} class={`${css.gold} ${css.bundle}`} onBuy={onBuy}>
      <NamePlate fill="#fffdf4" class={css.plate}>
        {pack.name}
      </NamePlate>
      <BundleDetailSection components={pack.components} class={css.contents} />
      {pack.hotDealTag && <OfferTag tagType="offer_tag_purple.png" />}
      {discount ? (
        <Badge class={css.discount}>
          {discount}%<br />
          OFF
        </Badge>
      ) : null}
      <PackPicture pack={pack} class={css.loot} />
    </PackFrame>
  );
}

function NoAdsCard({ pack, onBuy }: PackProps) {
  return (
    <PackFrame pack={pack} class={css.noAds} onBuy={onBuy}>
      <div class={css.promise}>Enjoy an Ad-free game!</div>
      <img class={css.noAdsIcon} src={QVThemes.url('icon_no_ads.png')} alt="" />
      <div class={css.remove}>Remove Ads Forever</div>
    </PackFrame>
  );
}
