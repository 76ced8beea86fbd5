import type { ComponentProps } from 'preact';
import { QVTimer } from '../../../widgets/QVTimer.tsx';
import type { QVLeaderboardEvents } from './QVLeaderboardEvents.ts';

interface Props extends Pick<ComponentProps<typeof QVTimer>, 'timeUp' | 'finishCallback'> {
  event: QVLeaderboardEvents;
}

/** How long an event still lasts for the player. */
export function EventTimer({ event, ...more }: Props) {
  return <QVTimer eventStarted timeAtStart={event.getTimeLeftForEventEnd()} timeFormat={3} {...more} />;
}
