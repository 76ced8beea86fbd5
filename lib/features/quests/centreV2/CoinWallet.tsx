import { type Signal, signal } from '@preact/signals';
import { easeOut } from '../../../../platform/motion/curves.ts';
import { moves } from '../../../../platform/motion/moves.ts';
import { passing } from '../../../../platform/motion/passing.ts';
import { mix } from '../../../../platform/motion/tweens.ts';
import { Owner, useOwned } from '../../../../platform/Owner.ts';
import { Fitted } from '../../../../platform/painting/effects.tsx';
import { refs } from '../../../../platform/refs.ts';
import { getQuestAsset } from '../../../../vexo/centre/QuestCenterAssetLoaderModel.ts';
import * as QuestManagerViewModel from '../../../../vexo/centre/QuestManagerViewModel/index.ts';
import * as UiKit from '../../../../vexo/centre/UiKit.ts';
import * as BackToPuzzleModel from '../../../../vexo/promotion/BackToPuzzleModel.ts';
import type { AppBarUiData } from '../../../../vexo/records/QuestCenterUIMetaData.ts';
import { AnimatedButtonV2 } from '../common/AnimatedButtonV2.tsx';
import { coinIcon, flights, landings } from '../common/CoinGrantAnimation.ts';
import css from './CoinWallet.module.css';

const swelling = passing({ 0: 1, 80: 1.18, 160: 1 }, easeOut);

class WalletState extends Owner {
  /** The number that is shown. It only ever rises. */
  readonly count: Signal<number>;
  private readonly swell = this.controller(160);
  readonly coin = refs(coinIcon.ref, moves({ transform: () => `scale(${swelling(this.swell.ms)})` }));

  constructor(coins: Signal<number>, duration: number) {
    super();
    let [from, to] = [coins.peek(), coins.peek()];
    this.count = signal(to);
    const run = this.controller(duration);
    this.own(
      run.onValue((part) => {
        this.count.value = Math.round(mix(from, to, part));
      }),
    );
    let landed = landings.peek();
    this.effect(() => {
      const hasLanded = landings.value !== landed;
      landed = landings.value;
      if (hasLanded) this.swell.forward(0);
      // The claim is known at once, but the player sees its coins only when the first arrives.
      const isAwaited = flights.value.length > 0 && !hasLanded;
      if (coins.value <= to || isAwaited) return;
      [from, to] = [this.count.peek(), coins.value];
      run.forward(0);
    });
  }
}

interface Props {
  look: AppBarUiData;
  coins: Signal<number>;
}

/** What the player has, and the way to the store. The servers choose one of three. */
export function CoinWallet({ look, coins }: Props) {
  const { count, coin } = useOwned(() => new WalletState(coins, look.coinAnimDuration));
  const layout = look.walletLayout === 1 || look.walletLayout === 2 ? look.walletLayout : 0;
  const isLow = layout === 0 && look.appBarCrossLayout === 1;
  const balance = (
    <Fitted class={css.balance}>
      <span style={{ color: UiKit.fromArray(look.coinWalletTextColor) }}>{count}</span>
      {layout === 1 && <img class={css.coin} src={getQuestAsset(look.appBarCoinIcon)} alt="" ref={coin} />}
    </Fitted>
  );
  return (
    <AnimatedButtonV2
      name="storeButton"
      aria-label="Store"
      class={`${css.wallet} ${css[`layout${layout}`]} ${isLow ? css.low : ''}`}
      enabled={layout !== 2 || BackToPuzzleModel.shouldCoinWalletBeTappable()}
      onTap={QuestManagerViewModel.onTapCoinWallet}
    >
      <span class={css.pill} style={{ background: UiKit.fromArray(look.coinWalletBgColor) }} />
      {layout !== 1 && <img class={css.coin} src={getQuestAsset(look.appBarCoinIcon)} alt="" ref={coin} />}
      {balance}
      {layout === 1 && <img class={css.store} src={getQuestAsset(look.appBarStoreIcon)} alt="" />}
    </AnimatedButtonV2>
  );
}
