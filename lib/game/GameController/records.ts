import * as Log from '../../core/Log.ts';
import * as Analytics from '../../core/tracking/Analytics.ts';
import * as Track from '../../core/tracking/Track/index.ts';

/** Does a part of loading or saving, and tells whether it went well. A failure is put on record and stops nothing else. */
export function attempt(part: () => void, kind: string, more = ''): boolean {
  try {
    part();
    return true;
  } catch (error) {
    Analytics.logException(error);
    Track.trackCounter('runtime', 'gameData', kind, Log.reasonOf(error).slice(0, 50), more);
    return false;
  }
}
