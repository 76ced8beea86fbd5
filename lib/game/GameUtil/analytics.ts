import type { ArgsOf } from '../../../platform/contractTypes.ts';
import * as User from '../../core/identity/User/index.ts';
import * as Util from '../../core/Util/index.ts';

/* The service that counts what players do is the app's own: the game tells it who plays and what is on the screen. */

let isStarted = false;

function tell(news: ArgsOf<'firebaseAnalytics'>): void {
  if (isStarted) Util.makeNativeCall('firebaseAnalytics', news);
}

export function initFirebaseAnalytics(): void {
  isStarted = true;
}

export function setFirebaseAnalyticsTrackingId(): void {
  const id = User.getTrackingId();
  tell({ a: 'setUserId', id });
  tell({ a: 'setUserProperty', name: 'tracking_id', value: id });
}

export function setFirebaseAnalyticsSyncId(): void {
  tell({ a: 'setUserProperty', name: 'sync_id', value: User.getSyncId() });
}

export function setCurrentScreenForFirebase(screen: string): void {
  tell({ a: 'setCurrentScreen', screen });
}

export function triggerFirebaseEvent(event: string): void {
  tell({ a: 'logEvent', event });
}
