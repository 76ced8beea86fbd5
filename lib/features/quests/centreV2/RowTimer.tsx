import { getQuestAsset } from '../../../../vexo/centre/QuestCenterAssetLoaderModel.ts';
import * as QuestManagerViewModel from '../../../../vexo/centre/QuestManagerViewModel/index.ts';
import * as UiKit from '../../../../vexo/centre/UiKit.ts';
import type { QuestListUIData } from '../../../../vexo/records/QuestCenterUIMetaData.ts';
import type { QuestViewData } from '../../../../vexo/records/QuestViewData.ts';
import { QuestTimer } from '../common/QuestTimer.tsx';
import css from './RowTimer.module.css';

/** What is around the time: a banner, nothing but red, a tag with a clock, or one without. */
const layouts = ['banner', 'plain', 'clock', 'tag'];

/** The time that is left for a quest. */
export function RowTimer({ quest, look }: { quest: QuestViewData; look: QuestListUIData }) {
  const layout = layouts[look.timerLayout] ? look.timerLayout : 0;
  const hasClock = layout === 0 || layout === 2;
  return (
    <div
      class={`${css.timer} ${css[layouts[layout]]}`}
      style={{ color: UiKit.fromArray(look.questTimerTextColor) }}
      data-key="timeLeft"
    >
      {layout === 0 && <img class={css.back} src={getQuestAsset(look.questTimerBanner)} alt="" />}
      {hasClock && <img class={css.icon} src={getQuestAsset(look.questTimerClockIcon)} alt="" />}
      <QuestTimer quest={quest} onEnd={QuestManagerViewModel.uiRebuildHandler} />
    </div>
  );
}
