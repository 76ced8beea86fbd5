import { url } from '../../../../platform/pictures.ts';
import * as QuestManagerViewModel from '../../../../vexo/centre/QuestManagerViewModel/index.ts';
import * as UiKit from '../../../../vexo/centre/UiKit.ts';
import { CLAIMED } from '../../../../vexo/records/QuestStatus.ts';
import type { QuestViewData } from '../../../../vexo/records/QuestViewData.ts';
import { stringInstance } from '../../../../vexo/VexoStrings.ts';
import * as VexoUtils from '../../../../vexo/VexoUtils/index.ts';
import { TimeToQuests } from '../common/TimeToQuests.tsx';
import css from './DailyQuestContainer.module.css';
import type { ListProps } from './QuestListView.tsx';
import { QuestRowWidget } from './QuestRowWidget.tsx';

interface Props extends ListProps {
  /** There is at least one. */
  quests: readonly QuestViewData[];
}

/** The day's quests on their tile, with the time that is left for them. */
export function DailyQuestContainer({ quests, look, state }: Props) {
  const isOver = quests.every(({ status }) => status === CLAIMED);
  const clock = QuestManagerViewModel.getPackagedImage(look.dailyQuestHeaderClockImageUrl);
  return (
    <section
      class={css.tile}
      style={{ backgroundColor: UiKit.fromArray(look.dailyQuestBackGroundColor) }}
      data-key="dailySection"
    >
      <header class={css.header}>
        <h2 class={css.title}>
          <img src={url(isOver ? 'dailyquests/dq_calender.png' : 'dailyquests/calender_2.png')} alt="" />
          {stringInstance.dqLockHeading}
        </h2>
        <p class={css.time} style={{ color: UiKit.fromArray(look.dailyQuestTimeRemainingColor) }}>
          {!isOver && <img src={clock} alt="" />}
          <TimeToQuests
            end={quests[0].getEndTime()}
            ask={state.resetQuestList}
            format={isOver ? () => stringInstance.dqComeBackForMoreQuests : getTimeLeft}
          />
        </p>
      </header>
      {quests.map((quest) => (
        <QuestRowWidget key={quest.config.bucketId} quest={quest} look={look} state={state} />
      ))}
    </section>
  );
}

/** "05h 09m Left", or in the last hour "09m 03s Left". */
function getTimeLeft(ms: number): string {
  const [hours, minutes, seconds] = VexoUtils.getDurationInNumbers(ms).split(':');
  const time = Number(hours) > 0 ? `${hours}h ${minutes}m` : `${minutes}m ${seconds}s`;
  return `${time} ${stringInstance.left}`;
}
