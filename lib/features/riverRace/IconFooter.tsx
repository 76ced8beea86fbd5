import { EventTimer } from '../leaderboard/events/EventTimer.tsx';
import css from './RaceButton.module.css';
import * as RiverRace from './RiverRace.ts';

/** How long the race still goes on, or how it has ended. */
export function IconFooter() {
  const event = RiverRace.riverRaceEventObj;
  const status = RiverRace.getEventStatusTracking();
  if (status === 'completed') return <span class={css.long}>Completed</span>;
  if (!event || status !== 'live') return 'Ended';
  return <EventTimer event={event} timeUp="Ended" />;
}
