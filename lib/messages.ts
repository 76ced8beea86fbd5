import type { Section } from '../platform/record.ts';
import * as Track from './core/tracking/Track/index.ts';
import * as Payments from './features/store/Payments.ts';
import * as GameUtil from './game/GameUtil/index.ts';
import * as TrackUtil from './game/TrackUtil/index.ts';
import { continueWithLoadingScreen } from './opening.ts';

/** What the app around the game has to say to this game alone. */
const answers: Record<string, (message: Section) => void> = {
  blockingCalls: (message) => GameUtil.takeDeviceIds(message),

  adjustPurchaseVerification({ status }) {
    if (typeof status === 'string') Payments.adjustPurchaseVerificationCallback(status);
  },

  attFramework({ status }) {
    if (typeof status !== 'number') return;
    GameUtil.currentAttStatus.value = status;
    TrackUtil.sendDialogTracking('ios14_idfa', status === 3 ? 'turn_on' : 'turn_off', '', '');
    GameUtil.sendATTStatusTracking();
    continueWithLoadingScreen();
  },

  notifPermissionResponse({ status }) {
    if (typeof status !== 'boolean') return;
    TrackUtil.sendDialogTracking('notif_permission', status ? 'allow' : 'dont_allow', '', '');
    Track.trackCounter('local', status ? 'permission' : 'no_permission');
    continueWithLoadingScreen();
  },
};

export function gameSpecificChannelCallback(message: Section): void {
  answers[String(message.action)]?.(message);
}
