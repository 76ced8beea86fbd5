import { signal } from '@preact/signals';
import * as Track from '../../core/tracking/Track/index.ts';
import * as Util from '../../core/Util/index.ts';
import * as TrackUtil from '../TrackUtil/index.ts';

/* iOS asks players whether the game may track them across the apps of other companies. */

/** What the player has answered: 3 is yes, −1 not known yet. */
export const currentAttStatus = signal(-1);

/** Shows the question, if it may be asked; the answer comes as a message. */
export async function requestATTPermission(): Promise<boolean> {
  if (currentAttStatus.peek() !== -1 || !Util.isIOS() || !(await Util.isEligibleForAttFramework())) return false;
  TrackUtil.sendDialogTracking('ios14_idfa', 'view', '', '');
  return Util.letAppAsk('qvutil', { a: 'requestATTPermission' });
}

export async function sendATTStatusTracking(): Promise<void> {
  const isAsking = Util.isIOS() && Number.parseInt(await Util.getOsVersion(), 10) >= 14;
  if (!isAsking) return;
  Track.trackCounter('ios14_idfa', 'permission_status', 'fetch_att_status', 'apple');
  const status = await Util.makeNativeCallQVUtil('getATTStatus');
  Track.trackCounter('ios14_idfa', 'permission_status', String(status ?? ''), 'apple');
}
