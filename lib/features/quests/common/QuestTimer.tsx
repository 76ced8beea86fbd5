import type { QuestViewData } from '../../../../vexo/records/QuestViewData.ts';
import * as VexoUtils from '../../../../vexo/VexoUtils/index.ts';
import { QVTimer } from '../../../widgets/QVTimer.tsx';

interface Props {
  quest: QuestViewData;
  /** When the time is up. */
  onEnd: () => void;
  class?: string;
}

/** How long the player has for a quest. It says the hours in the last one, too: "00:59:59". */
export function QuestTimer({ quest, onEnd, class: name }: Props) {
  return (
    <QVTimer
      key={quest.getEndTime()}
      class={name}
      eventStarted
      timeAtStart={quest.getSecondsToEnd()}
      finishCallback={onEnd}
      timerFormatter={(seconds) => VexoUtils.getDurationInNumbers(1000 * seconds)}
    />
  );
}
