import type { Signal } from '@preact/signals';
import { Fitted } from '../../../../platform/painting/effects.tsx';
import { getQuestAsset } from '../../../../vexo/centre/QuestCenterAssetLoaderModel.ts';
import * as QuestManagerViewModel from '../../../../vexo/centre/QuestManagerViewModel/index.ts';
import * as UiKit from '../../../../vexo/centre/UiKit.ts';
import * as Quests from '../../../../vexo/quests/Quests/index.ts';
import type { AppBarUiData } from '../../../../vexo/records/QuestCenterUIMetaData.ts';
import { AnimatedButtonV2 } from '../common/AnimatedButtonV2.tsx';
import css from './AppBarV2.module.css';
import { CoinWallet } from './CoinWallet.tsx';

interface Props {
  look: AppBarUiData;
  coins: Signal<number>;
}

/** The way back, the title and the wallet. */
export function AppBarV2({ look, coins }: Props) {
  const { appBarHeaderContainerMargin: margin, appBarHeaderContainerWidth: width } = look;
  const styles = {
    '--height': QuestManagerViewModel.getAppBarHeight(),
    '--title': look.appBarHeaderContainerHeight,
    background: UiKit.fromArray(look.appBarColor),
  };
  const title = {
    width: `calc(${width} * var(--ow))`,
    margin: `0 calc(${margin[1] ?? 0} * var(--ow)) 0 calc(${margin[0] ?? 0} * var(--ow))`,
    color: UiKit.fromArray(look.appBarHeaderTextColor),
  };
  return (
    <header class={`${css.bar} ${look.appBarCrossLayout === 1 ? css.low : ''}`} style={styles}>
      <AnimatedButtonV2 name="backButton" aria-label="Back" class={css.back} onTap={Quests.handleQuestCenterExit}>
        <img src={getQuestAsset(look.appBarBackIcon)} alt="" />
      </AnimatedButtonV2>
      <div class={css.title} style={title}>
        <Fitted class={css.place}>
          <h1 class={`${css.heading} ${look.showAppBarHeaderShadow ? css.shaded : ''}`}>{look.appBarHeaderText}</h1>
        </Fitted>
      </div>
      <CoinWallet look={look} coins={coins} />
    </header>
  );
}
