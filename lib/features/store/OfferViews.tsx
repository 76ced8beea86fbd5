import type { ComponentChildren } from 'preact';
import { Fitted } from '../../../platform/painting/effects.tsx';
import * as QVThemes from '../../game/QVThemes.ts';
import type { ButtonProps } from '../../widgets/AnimatedButton.tsx';
import { CustomButton } from '../../widgets/CustomButton.tsx';
import type { Components } from './catalogue.ts';
import css from './OfferViews.module.css';

/* What the store's cards and the popups of its deals say in the same way. */

/**
 * What is in a pack. Its class gives size, colours and, in the design's lengths, the space before the coins
 * (`--before`), between them and their number (`--above-number`), and between coins and hints (`--between`).
 */
export function BundleDetailSection({ components, class: name }: { components: Components; class: string }) {
  const { coins, normalHints, burstHints } = components;
  const hasHints = normalHints > 0 || burstHints > 0;
  return (
    <div class={`${css.contents} ${hasHints ? css.withHints : ''} ${name}`}>
      <div class={css.coins}>
        <img class={css.heap} src={QVThemes.url('coin_stack_5_2.png')} alt="Coins" />
        {coins !== 0 && `x${coins}`}
      </div>
      {hasHints && (
        <div class={css.hints}>
          {normalHints > 0 && <Hints icon="icon_hint_normal.png" label="Hints" count={normalHints} />}
          {burstHints > 0 && <Hints icon="icon_hint_burst.png" label="Burst hints" count={burstHints} />}
        </div>
      )}
    </div>
  );
}

function Hints({ icon, label, count }: { icon: QVThemes.PictureName; label: string; count: number }) {
  return (
    <div class={css.hint}>
      <img class={css.icon} src={QVThemes.url(icon)} alt={label} />
      {`x  ${count}`}
    </div>
  );
}

/** Its price fits in, however long it is in the player's currency. Its class gives size and the space beside the price. */
export function PriceButton({ children, ...button }: ButtonProps) {
  return (
    <CustomButton {...button} btnColor="green">
      <Fitted class={css.price}>{children}</Fitted>
    </CustomButton>
  );
}

/** What the contents would cost otherwise. Its class gives size and letters. */
export function StrikedPrice({ price, class: name }: { price: string; class: string }) {
  return (
    <s class={`${css.striked} ${name}`}>
      <Fitted class={css.old}>{price}</Fitted>
    </s>
  );
}

/** A round badge on the corner of an offer. */
export function Badge({ class: name, children }: { class: string; children: ComponentChildren }) {
  return <div class={`${css.badge} ${name}`}>{children}</div>;
}

/** The one that every deal has. */
export function ValueBadge({ class: name }: { class: string }) {
  return (
    <Badge class={name}>
      2X<small class={css.value}>VALUE</small>
    </Badge>
  );
}
