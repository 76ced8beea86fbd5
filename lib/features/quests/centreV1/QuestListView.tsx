import * as QuestManagerViewModel from '../../../../vexo/centre/QuestManagerViewModel/index.ts';
import * as UiKit from '../../../../vexo/centre/UiKit.ts';
import * as DailyQuests from '../../../../vexo/quests/DailyQuests/index.ts';
import type { QuestCenterViewConfig } from '../../../../vexo/records/QuestCenterViewConfig.ts';
import type { QuestViewData } from '../../../../vexo/records/QuestViewData.ts';
import { LockedQuests } from '../common/LockedQuests.tsx';
import { DailyQuestContainer } from './DailyQuestContainer.tsx';
import type { QuestCentreState } from './QuestCentreState.ts';
import css from './QuestListView.module.css';
import { QuestRowWidget } from './QuestRowWidget.tsx';

export interface ListProps {
  look: QuestCenterViewConfig;
  state: QuestCentreState;
}

/** All quests, one above the other; those of the day together, at the place of the first. */
export function QuestListView({ look, state }: ListProps) {
  const quests = state.quests.value;
  if (quests.length === 0) return null;
  const daily = quests.filter(({ config }) => config.dailyQuest);
  const { getPackagedImage } = QuestManagerViewModel;
  const isLocked =
    look.shouldShowDQLockTimer &&
    Boolean(look.dailyQuestLockImageUrl) &&
    daily.length === 0 &&
    !DailyQuests.isDailyQuestEligibleDays();
  const itemOf = (quest: QuestViewData) => {
    if (quest === daily[0]) return <DailyQuestContainer key="daily" quests={daily} look={look} state={state} />;
    if (quest.config.dailyQuest) return null;
    return <QuestRowWidget key={quest.config.bucketId} quest={quest} look={look} state={state} />;
  };
  return (
    <div class={css.list} style={{ background: UiKit.fromArray(look.questListViewBackGroundColor) }} data-scrolls>
      {isLocked && (
        <LockedQuests
          class={css.locked}
          titleStyle={{ fontSize: 'calc(19 * var(--fs))' }}
          calendar={getPackagedImage(look.dailyQuestHeaderCalendarImageUrl)}
          clock={getPackagedImage(look.dailyQuestHeaderClockImageUrl)}
          lock={getPackagedImage(look.dailyQuestLockImageUrl)}
          ask={state.resetQuestList}
        />
      )}
      {quests.map(itemOf)}
    </div>
  );
}
