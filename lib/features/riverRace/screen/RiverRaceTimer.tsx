import { useSignal } from '@preact/signals';
import * as QVThemes from '../../../game/QVThemes.ts';
import { QVTimer } from '../../../widgets/QVTimer.tsx';
import * as RiverRace from '../race/index.ts';
import css from './RiverRaceScreen.module.css';

/** How long the race still goes on for the player, or how it has ended. */
export function RiverRaceTimer() {
  const isOver = useSignal(false);
  const status = isOver.value ? 'ended' : RiverRace.getEventStatusTracking();
  if (status !== 'live') return <div class={css.timer}>{status === 'completed' ? 'Completed' : 'Ended'}</div>;
  const end = () => {
    isOver.value = true;
  };
  const left = RiverRace.riverRaceEventObj.getTimeLeftForEventEnd();
  return (
    <div class={css.timer}>
      <img src={QVThemes.url('icon_clock.png')} alt="" />
      <QVTimer eventStarted timeAtStart={left} timeFormat={3} timeUp="Ended" finishCallback={end} />
    </div>
  );
}
