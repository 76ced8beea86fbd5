import { Fitted } from '../../../../platform/painting/effects.tsx';
import * as QuestManagerViewModel from '../../../../vexo/centre/QuestManagerViewModel/index.ts';
import * as UiKit from '../../../../vexo/centre/UiKit.ts';
import * as BackToPuzzleModel from '../../../../vexo/promotion/BackToPuzzleModel.ts';
import * as Quests from '../../../../vexo/quests/Quests/index.ts';
import { getBackGroundColor, type QuestCenterViewConfig } from '../../../../vexo/records/QuestCenterViewConfig.ts';
import { stringInstance } from '../../../../vexo/VexoStrings.ts';
import { AnimatedButtonV2 } from '../common/AnimatedButtonV2.tsx';
import type { Wallet } from '../common/Wallet.ts';
import css from './QuestCentreAppBar.module.css';

interface Props {
  look: QuestCenterViewConfig;
  wallet: Wallet;
}

/** The way back, the title and the wallet, below what the device keeps of the upper edge. */
export function QuestCentreAppBar({ look, wallet }: Props) {
  const { getPackagedImage } = QuestManagerViewModel;
  const [beside = 0, above = 0] = look.backImageSpacing;
  return (
    <header class={css.bar} style={{ backgroundColor: UiKit.fromArray(getBackGroundColor(look)) }}>
      <AnimatedButtonV2
        name="backButton"
        aria-label="Back"
        class={css.back}
        scale={1.1}
        enabled={look.buttonFeedback}
        onTap={Quests.handleQuestCenterExit}
      >
        <img
          src={getPackagedImage(look.backImageUrl)}
          style={{ padding: `calc(${above} * var(--sh)) calc(${beside} * var(--sw))` }}
          alt=""
        />
      </AnimatedButtonV2>
      <div class={css.title}>
        <div class={css.line}>
          <img class={css.icon} src={getPackagedImage(look.qcIcon)} alt="" />
          <Fitted class={css.place}>
            <h1 class={css.heading}>{stringInstance.questCenter}</h1>
          </Fitted>
        </div>
        <div class={css.line}>
          <Fitted class={css.place}>
            <p class={css.more}>{stringInstance.earnExtra}</p>
          </Fitted>
          <img class={css.reward} src={getPackagedImage(look.rewardCoinImageUrl)} alt="" />
        </div>
      </div>
      <QuestCentreUserCoins look={look} wallet={wallet} />
    </header>
  );
}

/** What the player has, and in some games the way to the store. */
function QuestCentreUserCoins({ look, wallet }: Props) {
  return (
    <AnimatedButtonV2
      name="storeButton"
      aria-label="Store"
      class={css.wallet}
      enabled={BackToPuzzleModel.shouldCoinWalletBeTappable()}
      onTap={QuestManagerViewModel.onTapCoinWallet}
    >
      <span class={css.pill} style={{ background: UiKit.fromArray(look.coinBackground) }}>
        <Fitted class={css.balance}>
          <span style={{ color: UiKit.fromArray(look.coinTextColor) }}>{wallet.count}</span>
        </Fitted>
      </span>
      <img class={css.coin} src={QuestManagerViewModel.getUserCoinImage()} alt="" ref={wallet.coin} />
    </AnimatedButtonV2>
  );
}
