import type { Owner } from '../../../../platform/Owner.ts';
import * as QVServerTime from '../../../core/QVServerTime.ts';
import type { QVLeaderboardEvents } from './QVLeaderboardEvents.ts';

/** For a screen that shows an event which may end meanwhile: a second later, the event knows of it too. */
export function afterEnd(event: QVLeaderboardEvents | undefined, owner: Owner, action: () => void): void {
  if (!event || event.hasEventEnded()) return;
  owner.after((event.getEventEndTimestamp() - QVServerTime.getServerTime() + 1) * 1000, action);
}
