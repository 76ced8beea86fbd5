import { Owner, useOwned } from '../../../../platform/Owner.ts';
import * as VexoUtils from '../../../../vexo/VexoUtils/index.ts';
import { QVTimer } from '../../../widgets/QVTimer.tsx';

interface Props {
  /** When they come, in seconds since 1970. */
  end: number;
  /** Has a look whether they have come. */
  ask: () => void;
  prefix?: string;
  /** Of milliseconds. */
  format?: (ms: number) => string;
}

class Wait extends Owner {
  /** The game may need a moment to count from 0 again. */
  readonly begin = (ask: () => void) => {
    ask();
    this.every(1000, ask);
  };
}

/** How long it is to other quests. When they are due, it asks for them until they have come. */
export function TimeToQuests(props: Props) {
  return <Countdown key={props.end} {...props} />;
}

function Countdown({ end, ask, prefix, format = VexoUtils.getDurationInHHMMSS }: Props) {
  const wait = useOwned(() => new Wait());
  return (
    <QVTimer
      eventStarted
      timeAtStart={end - VexoUtils.getCurrentTimestamp()}
      finishCallback={() => wait.begin(ask)}
      prefixText={prefix}
      timerFormatter={(seconds) => format(seconds * 1000)}
    />
  );
}
