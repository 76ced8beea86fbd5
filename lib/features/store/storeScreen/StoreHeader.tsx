import type { ComponentChildren } from 'preact';
import { easeOut } from '../../../../platform/motion/curves.ts';
import { moves } from '../../../../platform/motion/moves.ts';
import { passing } from '../../../../platform/motion/passing.ts';
import { Owner, useOwned } from '../../../../platform/Owner.ts';
import type { Ref } from '../../../../platform/refs.ts';
import * as GameEconomy from '../../../core/GameEconomy/index.ts';
import * as GameUIController from '../../../game/GameUIController.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import look from '../../../widgets/look.module.css';
import { BackButton } from '../../../widgets/TopBarWidgets.tsx';
import * as theme from '../../../widgets/theme.ts';
import { purchaseOverlay } from '../purchaseOverlay.ts';
import { Counter } from './Counter.tsx';
import css from './StoreHeader.module.css';

interface Props {
  onBack: () => void;
  /** Its height. */
  class: string;
  headingRef?: Ref;
  children: ComponentChildren;
}

/** Over the upper edge of the packs: the way out, and what the player has. */
export function StoreHeader({ onBack, class: name, headingRef, children }: Props) {
  return (
    <header class={`${css.header} ${name}`} style={theme.styleOf(GameUIController.getColorGradients())}>
      <h1 class={css.heading} ref={headingRef}>
        <img class={css.icon} src={QVThemes.url('icon_store.png')} alt="" />
        Shop
      </h1>
      <div class={look.first}>
        <BackButton onTap={onBack} />
      </div>
      {children}
    </header>
  );
}

const size = passing({ 0: 1, 80: 1.18, 160: 1 }, easeOut);

/** The coin swells when the celebration of a purchase closes. */
class CoinState extends Owner {
  private readonly greeting = this.controller(160);
  private isCovered = false;

  constructor() {
    super();
    this.effect(() => {
      const isCovered = purchaseOverlay.value !== undefined;
      if (this.isCovered && !isCovered) this.greeting.forward(0);
      this.isCovered = isCovered;
    });
  }

  readonly face = moves({ scale: () => size(this.greeting.ms) });
}

export function CoinCounter() {
  const coin = useOwned(() => new CoinState());
  return (
    <Counter icon="coin_01.png" label="Coins" iconRef={coin.face}>
      {GameEconomy.cash}
    </Counter>
  );
}
