import * as User from '../../core/identity/User/index.ts';
import * as Util from '../../core/Util/index.ts';

/* The service that counts what players do is the app's own: the game tells it who plays and what is on the screen. */

let isStarted = false;

function tell(action: string, more: object): void {
  if (isStarted) Util.makeNativeCall('firebaseAnalytics', { a: action, ...more });
}

export function initFirebaseAnalytics(): void {
  isStarted = true;
}

export function setFirebaseAnalyticsTrackingId(): void {
  const id = User.getTrackingId();
  tell('setUserId', { id });
  tell('setUserProperty', { name: 'tracking_id', value: id });
}

export function setFirebaseAnalyticsSyncId(): void {
  tell('setUserProperty', { name: 'sync_id', value: User.getSyncId() });
}

export function setCurrentScreenForFirebase(screen: string): void {
  tell('setCurrentScreen', { screen });
}

export function triggerFirebaseEvent(event: string): void {
  tell('logEvent', { event });
}
