import * as QuestManagerViewModel from '../../../../vexo/centre/QuestManagerViewModel/index.ts';
import css from './QuestCenterIndexViewV2.module.css';
import { QuestCenterIndexViewV2Scaffold } from './QuestCenterIndexViewV2Scaffold.tsx';

/** The quest centre as an application of its own, in another app than this game. There it can have another typeface. */
export function QuestCenterIndexViewV2() {
  const { questListUiData } = QuestManagerViewModel.getQuestCenterUIData();
  return (
    <div class={questListUiData?.fontToBeUsed === 'inter' ? css.inter : css.usual}>
      <QuestCenterIndexViewV2Scaffold />
    </div>
  );
}
