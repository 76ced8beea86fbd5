import { useState } from 'preact/hooks';
import { useOwned } from '../../../../platform/Owner.ts';
import * as QuestCenterAssetLoaderModel from '../../../../vexo/centre/QuestCenterAssetLoaderModel.ts';
import { QuestCenterUIModel } from '../../../../vexo/centre/QuestCenterUIModel.ts';
import * as QuestManagerViewModel from '../../../../vexo/centre/QuestManagerViewModel/index.ts';
import * as UiKit from '../../../../vexo/centre/UiKit.ts';
import { state } from '../../../../vexo/state.ts';
import { BackToPuzzle } from '../common/BackToPuzzle.tsx';
import { CoinGrantAnimation } from '../common/CoinGrantAnimation.tsx';
import { AppBarV2 } from './AppBarV2.tsx';
import { Guarded } from './Guarded.tsx';
import css from './QuestCenterIndexViewV2Scaffold.module.css';
import { SectionListWidget } from './SectionListWidget.tsx';

/** The quest centre as the servers describe it: what the player can do for coins, and what is already won. */
export function QuestCenterIndexViewV2Scaffold() {
  const model = useOwned(() => new QuestCenterUIModel());
  const [{ appBarUiData: bar, questListUiData: list }] = useState(() => QuestManagerViewModel.getQuestCenterUIData());
  if (!bar || !list) return null;
  const background = state.init.isTablet ? list.qcBgImageTab : list.qcBgImageMobile;
  return (
    <main class={css.screen} style={{ ...UiKit.styles(), background: UiKit.fromArray(list.qcDefaultBg) ?? '#fff' }}>
      {background && <img class={css.background} src={QuestCenterAssetLoaderModel.getQuestAsset(background)} alt="" />}
      <Guarded name="app_bar_v2">
        <AppBarV2 look={bar} coins={model.coins} />
      </Guarded>
      <SectionListWidget model={model} look={list} />
      <BackToPuzzle />
      <CoinGrantAnimation />
    </main>
  );
}
