import * as GameUtil from '../GameUtil/index.ts';
import * as TrackUtil from '../TrackUtil/index.ts';

let isNotifPermissionRequestedOnce = false;

/** Has iOS ask a new player whether the game may notify; the answer comes as a message. */
export function requestNotifPermission(): boolean {
  if (isNotifPermissionRequestedOnce || !GameUtil.isFirstLaunch) return false;
  isNotifPermissionRequestedOnce = true;
  TrackUtil.sendDialogTracking('notif_permission', 'view', '', '');
  GameUtil.makeGameSpecificNativeCall('requestNotifPermission');
  return true;
}
