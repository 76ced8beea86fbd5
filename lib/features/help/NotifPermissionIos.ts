import * as Util from '../../core/Util/index.ts';
import * as GameUtil from '../../game/GameUtil/index.ts';
import * as TrackUtil from '../../game/TrackUtil/index.ts';

let isNotifPermissionRequestedOnce = false;

/** Lets iOS ask a new player whether the game may notify; the answer comes as a message. */
export async function requestNotifPermission(): Promise<boolean> {
  if (isNotifPermissionRequestedOnce || !GameUtil.isFirstLaunch) return false;
  isNotifPermissionRequestedOnce = true;
  TrackUtil.sendDialogTracking('notif_permission', 'view', '', '');
  return Util.letAppAsk('gameSpecific', { a: 'requestNotifPermission' });
}
