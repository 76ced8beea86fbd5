import * as User from '../../identity/User/index.ts';
import * as Util from '../../Util/index.ts';
import { eventOf, refactorTrackingStorage, send } from './rows.ts';

const told = new Set<string>();

/** Tells one event at once, for what can't wait: the start, a pause, trouble with the queue itself. */
export async function trackCounterImmediate(p: string, c = '', o = '', f = ''): Promise<void> {
  if (!User.getTrackingId()) return;
  const event = eventOf(['runtime', p, c, o, f], await Util.getBuildVersion());
  const row = refactorTrackingStorage(event);
  if (told.has(row)) return;
  told.add(row);
  send([event], 1);
}
