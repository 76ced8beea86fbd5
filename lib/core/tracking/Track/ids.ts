import * as Config from '../../Config.ts';
import * as User from '../../identity/User/index.ts';
import { Controller } from '../../requests/Controller.ts';
import * as Settings from '../../Settings.ts';

let isDauMappingSent = false;
let isFirebaseAppInstanceIdCapturedInDauMapping = false;

/** Tells the servers under which ids the player is known. */
export function sendUpdateToDauMapping(): void {
  const { userData } = User;
  if (!userData.qvId) return;
  isDauMappingSent = true;
  isFirebaseAppInstanceIdCapturedInDauMapping = userData.firebaseAppInstanceId !== '';
  new Controller(`${Settings.get().trackUrl}/tracking/pipeline`).sendRequest('dau_mapping', 'sync', {
    gid: `${Config.gid}`,
    cli: `${Config.trackingClient}`,
    qv_id: userData.qvId,
    tracking_id: userData.trackingId,
    gpsid: userData.gpsid,
    sync_id: userData.syncId,
    xpromo_id: userData.xpromoId,
    adid: userData.adjustId,
    device_id: userData.deviceId,
    fbbid: userData.fbbid,
    appleid: userData.appleUserId,
    firebase_app_ins_id: userData.firebaseAppInstanceId,
    [Config.trackingClient === 1 ? 'idfa' : 'adv_id']: userData.advertiserId,
  });
}

/** The player has an account. */
export function checkAndRetryDauMapping(): void {
  if (!isDauMappingSent) sendUpdateToDauMapping();
}

/** The analytics service's id may arrive late, and then the servers need it too. */
export function checkAndRetryDauMappingTrackingToCaptureAppInstanceId(): void {
  if (!isFirebaseAppInstanceIdCapturedInDauMapping && User.userData.firebaseAppInstanceId) sendUpdateToDauMapping();
}
