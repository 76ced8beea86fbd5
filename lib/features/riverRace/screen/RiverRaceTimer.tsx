import { useSignal } from '@preact/signals';
import { EventTimer } from '../../leaderboard/events/EventTimer.tsx';
import { TimePill } from '../../leaderboard/events/TimePill.tsx';
import * as race from '../race/index.ts';
import css from './RiverRaceScreen.module.css';

/** How long the race still goes on for the player, or how it has ended. */
export function RiverRaceTimer() {
  const isOver = useSignal(false);
  const status = isOver.value ? 'ended' : race.getEventStatusTracking();
  if (status !== 'live') {
    return <TimePill class={css.timer}>{status === 'completed' ? 'Completed' : 'Ended'}</TimePill>;
  }
  const end = () => {
    isOver.value = true;
  };
  return (
    <TimePill hasClock class={css.timer}>
      <EventTimer event={race.riverRaceEventObj} timeUp="Ended" finishCallback={end} />
    </TimePill>
  );
}
