import * as Log from '../../core/Log.ts';
import * as Analytics from '../../core/tracking/Analytics.ts';
import * as Track from '../../core/tracking/Track/index.ts';

/** Does a part of loading or saving, and tells whether it went well. A failure is put on record and stops nothing else. */
export function attempt(part: () => void, kind: string, more = ''): boolean {
  try {
    part();
    return true;
  } catch (error) {
    report(error, kind, more);
    return false;
  }
}

/** Writes something, and tells whether the device has kept it. */
export async function keep(write: () => Promise<void>, kind: string): Promise<boolean> {
  try {
    await write();
    return true;
  } catch (error) {
    report(error, kind);
    return false;
  }
}

function report(error: unknown, kind: string, more = ''): void {
  Analytics.logException(error);
  Track.trackCounter('runtime', 'gameData', kind, Log.reasonOf(error).slice(0, 50), more);
}
