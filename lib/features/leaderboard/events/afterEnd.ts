import type { Owner } from '../../../../platform/Owner.ts';
import type { QVLeaderboardEvents } from './QVLeaderboardEvents.ts';

/** Acts when an event has ended that a screen shows: a second later, so that the event itself knows. */
export function afterEnd(event: QVLeaderboardEvents | undefined, owner: Owner, action: () => void): void {
  if (!event || event.hasEventEnded()) return;
  owner.after((event.getTimeLeftForEventEnd() + 1) * 1000, action);
}
