import { bool, layout, may, optional, type Section, text } from '../../../platform/record.ts';
import * as User from '../../core/identity/User/index.ts';
import * as Track from '../../core/tracking/Track/index.ts';
import * as Util from '../../core/Util/index.ts';
import * as Payments from '../../features/store/Payments.ts';
import * as GameController from '../GameController/index.ts';
import * as TrackUtil from '../TrackUtil/index.ts';
import { currentAttStatus, sendATTStatusTracking } from './consent.ts';

/* What only this game and the app around it have to say to each other. */

/** Whether the player wants no adverts by interest; open until the app has told. */
export let isLimitTracking: boolean | undefined;

/** Asks the app for something. */
export function makeGameSpecificNativeCall(action: string, more: Section = {}): Promise<unknown> {
  return Util.makeNativeCall('gameSpecific', { a: action, ...more });
}

const deviceIds = layout({
  advertiserId: may('advertiserId', optional(text)),
  isLimitAdTracking: may('isLimitAdTracking', optional(bool)),
  deviceId: may('deviceId', optional(text)),
});

const answers: Record<string, (message: Section) => void> = {
  blockingCalls(message) {
    const { advertiserId, isLimitAdTracking, deviceId } = deviceIds.read(message);
    const { puzzleData } = GameController;
    if (advertiserId !== undefined) Util.advertiserId.value = puzzleData.advertiserId = advertiserId;
    if (isLimitAdTracking !== undefined) isLimitTracking = puzzleData.limitAdTracking = isLimitAdTracking;
    if (deviceId !== undefined) Util.deviceId.value = deviceId;
    if (User.isUserDataValid()) {
      User.learn({ advertiserId: advertiserId || undefined, deviceId: deviceId || undefined });
    }
    Util.checkAndCallVexoInit();
    Track.trackCounterImmediate('limit_ad_tracking', '', String(isLimitTracking ?? null));
  },

  adjustPurchaseVerification({ status }) {
    if (typeof status === 'string') Payments.adjustPurchaseVerificationCallback(status);
  },

  attFramework({ status }) {
    if (typeof status !== 'number') return;
    currentAttStatus.value = status;
    TrackUtil.sendDialogTracking('ios14_idfa', status === 3 ? 'turn_on' : 'turn_off', '', '');
    sendATTStatusTracking();
    GameController.continueWithLoadingScreen();
  },

  notifPermissionResponse({ status }) {
    if (typeof status !== 'boolean') return;
    TrackUtil.sendDialogTracking('notif_permission', status ? 'allow' : 'dont_allow', '', '');
    Track.trackCounter('local', status ? 'permission' : 'no_permission');
    GameController.continueWithLoadingScreen();
  },
};

export function gameSpecificChannelCallback(message: Section): void {
  answers[String(message.action)]?.(message);
}
