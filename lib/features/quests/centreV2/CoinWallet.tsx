import type { Signal } from '@preact/signals';
import { useOwned } from '../../../../platform/Owner.ts';
import { Fitted } from '../../../../platform/painting/effects.tsx';
import { getQuestAsset } from '../../../../vexo/centre/QuestCenterAssetLoaderModel.ts';
import { paying } from '../../../../vexo/centre/QuestCentre.ts';
import * as QuestManagerViewModel from '../../../../vexo/centre/QuestManagerViewModel/index.ts';
import * as UiKit from '../../../../vexo/centre/UiKit.ts';
import * as BackToPuzzleModel from '../../../../vexo/promotion/BackToPuzzleModel.ts';
import type { AppBarUiData } from '../../../../vexo/records/QuestCenterUIMetaData.ts';
import { AnimatedButtonV2 } from '../common/AnimatedButtonV2.tsx';
import { landings } from '../common/claiming.ts';
import { Wallet } from '../common/Wallet.ts';
import css from './CoinWallet.module.css';

/** It only counts up. */
function walletOf(coins: Signal<number>, duration: number): Wallet {
  const wallet = new Wallet(coins.peek(), duration);
  let landed = landings.peek();
  wallet.effect(() => {
    const hasLanded = landings.value !== landed;
    landed = landings.value;
    // The claim is known at once, but the player sees its coins only when the first arrives.
    const isAwaited = paying.value.length > 0 && !hasLanded;
    if (coins.value > wallet.target && !isAwaited) wallet.countTo(coins.value);
  });
  return wallet;
}

interface Props {
  look: AppBarUiData;
  coins: Signal<number>;
}

/** What the player has, and the way to the store. The servers choose one of three. */
export function CoinWallet({ look, coins }: Props) {
  const { count, coin } = useOwned(() => walletOf(coins, look.coinAnimDuration));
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
