import type { ComponentChildren } from 'preact';
import { Outline } from '../../../../platform/painting/Outline.tsx';
import type { Shape } from '../../../../platform/painting/shapes.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import type { Pack } from '../catalogue.ts';
import { StrikedPrice } from '../OfferViews.tsx';
import * as Payments from '../Payments.ts';
import { getStrikedPriceAndDiscount } from '../packs.ts';
import { Card } from './Card.tsx';
import css from './PackFrame.module.css';
import { getPackUIData } from './StoreUIConfig.ts';

export interface PackProps {
  pack: Pack;
  onBuy: () => void;
}

/** What the cards of all packs have: the price, and above it what the contents would cost otherwise. */
export function PackFrame({
  pack,
  onBuy,
  class: name,
  children,
}: PackProps & { class: string; children: ComponentChildren }) {
  const old = getStrikedPriceAndDiscount(pack);
  // Until the phone's store has told its price, the button keeps its place.
  const price = Payments.getPackPrice(pack.id) ?? ' ';
  return (
    <Card pid={pack.id} price={price} class={`${css.card} ${name}`} priceClass={css.price} onBuy={onBuy}>
      {children}
      {old && <StrikedPrice price={old.formattedStrikedPrice} class={css.striked} />}
    </Card>
  );
}

/** Its class says from which edge the picture's `--inset` is measured. */
export function PackPicture({ pack, class: name }: { pack: Pack; class: string }) {
  const { imageName, inset, width } = getPackUIData(pack);
  const style = { '--inset': inset, '--width': width };
  return <img class={`${css.picture} ${name}`} style={style} src={QVThemes.url(imageName)} alt="" />;
}

/** A ribbon across the card's corner. */
export function OfferTag({ tagType }: { tagType: 'offer_tag_red.png' | 'offer_tag_purple.png' }) {
  return (
    <div class={css.tag}>
      <img src={QVThemes.url(tagType)} alt="" />
      {tagType === 'offer_tag_purple.png' ? 'HOT DEAL' : 'POPULAR'}
    </div>
  );
}

/** Hangs from the card's upper edge. */
export function NamePlate({
  fill,
  class: name,
  children,
}: {
  fill: string;
  class: string;
  children: ComponentChildren;
}) {
  return (
    <Outline shape={nameHolder} fill={fill} shadow="0 calc(5 * var(--px)) calc(8 * var(--px)) #0003" class={name}>
      {children}
    </Outline>
  );
}

const nameHolder: Shape = [
  [0.0844, 0.0833],
  [0.0234, 0.0833],
  [0.0539, 0.0833, 0.0844, 0.1417, 0.0844, 0.4133],
  [0.0844, 0.6583],
  [0.0844, 0.755, 0.0991, 0.8333, 0.1172, 0.8333],
  [0.8828, 0.8333],
  [0.9009, 0.8333, 0.9156, 0.755, 0.9156, 0.6583],
  [0.9156, 0.4133],
  [0.9156, 0.1417, 0.9461, 0.0833, 0.9766, 0.0833],
];
