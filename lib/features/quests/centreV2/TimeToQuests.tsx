import { Owner, useOwned } from '../../../../platform/Owner.ts';
import * as QuestManagerViewModel from '../../../../vexo/centre/QuestManagerViewModel/index.ts';
import * as VexoUtils from '../../../../vexo/VexoUtils/index.ts';
import { QVTimer } from '../../../widgets/QVTimer.tsx';

interface Props {
  /** When they come, in seconds since 1970. */
  end: number;
  /** Stands there in place of the time. */
  text?: string;
  prefix?: string;
}

class Wait extends Owner {
  /** The game may need a moment to count from 0 again. */
  readonly ask = () => {
    QuestManagerViewModel.uiRebuildHandler();
    this.every(1000, QuestManagerViewModel.uiRebuildHandler);
  };
}

/** How long it is to other quests. When they are due, it asks for them until they have come. */
export function TimeToQuests(props: Props) {
  return <Countdown key={props.end} {...props} />;
}

function Countdown({ end, text, prefix }: Props) {
  const { ask } = useOwned(() => new Wait());
  const seconds = end - VexoUtils.getCurrentTimestamp();
  const format = (left: number) => text ?? VexoUtils.getDurationInHHMMSS(left * 1000);
  return (
    <QVTimer eventStarted timeAtStart={seconds} finishCallback={ask} prefixText={prefix} timerFormatter={format} />
  );
}
