import * as GameUtil from '../../game/GameUtil/index.ts';
import * as TrackUtil from '../../game/TrackUtil/index.ts';

let isNotifPermissionRequestedOnce = false;

/** Lets iOS ask a new player whether the game may notify; the answer comes as a message. */
export function requestNotifPermission(): boolean {
  if (isNotifPermissionRequestedOnce || !GameUtil.isFirstLaunch) return false;
  isNotifPermissionRequestedOnce = true;
  TrackUtil.sendDialogTracking('notif_permission', 'view', '', '');
  GameUtil.makeGameSpecificNativeCall('requestNotifPermission');
  return true;
}
