import type { CSSProperties } from 'preact';
import * as DailyQuests from '../../../../vexo/quests/DailyQuests/index.ts';
import { stringInstance } from '../../../../vexo/VexoStrings.ts';
import css from './LockedQuests.module.css';
import { TimeToQuests } from './TimeToQuests.tsx';

interface Props {
  calendar: string | undefined;
  clock: string | undefined;
  lock: string | undefined;
  /** Has a look whether the quests are there. */
  ask: () => void;
  class: string;
  style?: CSSProperties;
  titleStyle?: CSSProperties;
}

/** Players who are new learn when their daily quests begin. */
export function LockedQuests({ calendar, clock, lock, ask, class: name, style, titleStyle }: Props) {
  return (
    <section class={`${css.tile} ${name}`} style={style} data-key="dailyQuestsLocked">
      <img class={css.picture} src={calendar} alt="" />
      <div class={css.middle}>
        <h2 class={css.title} style={titleStyle}>
          {stringInstance.dqLockHeading}
        </h2>
        <p class={css.time}>
          <img class={css.clock} src={clock} alt="" />
          <TimeToQuests
            end={DailyQuests.getDqUnlockMidnightTS()}
            ask={ask}
            prefix={stringInstance.dqLockDurationPrefix}
          />
        </p>
      </div>
      <img class={css.lock} src={lock} alt="" />
    </section>
  );
}
