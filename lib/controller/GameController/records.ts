import * as Log from '../../coreQV/supplemental/Log.ts';
import * as Analytics from '../../coreQV/supplemental/standalone/Analytics.ts';
import * as Track from '../../coreQV/supplemental/standalone/Track/index.ts';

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
