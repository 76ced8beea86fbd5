import type { Section } from '../platform/record.ts';
import * as FlutterMediation from './FlutterMediation.ts';
import * as Util from './Util.ts';

/** Whether adverts may be chosen by what is known of the player. */
export let currentMediationConsentStatus = true;

/** The app has learned of it. */
export function updateMediationConsentStatusFromNative({ status }: Section): void {
  currentMediationConsentStatus = `${status}`.toLowerCase() === 'true';
}

/** The player has decided anew. */
export function updateMediationConsentStatus({ currentStatus, optedOut, optOutReason }: Section): void {
  const isGranted = currentStatus === true;
  if (isGranted === currentMediationConsentStatus) return;
  if (FlutterMediation.isGameThere()) tell(isGranted);
  else {
    // A native game, whose module this is, speaks with the advertisers itself.
    currentMediationConsentStatus = isGranted;
    Util.makeNativeCall({
      a: 'updateMediationConsentStatus',
      optedOut: `${optedOut === true}`,
      optReason: `${optOutReason}`,
    });
  }
}

/** Adverts follow at once. */
export function tell(isGranted: boolean): void {
  currentMediationConsentStatus = isGranted;
  Util.makeNativeCall({ a: isGranted ? 'grantAllConsents' : 'revokeAllConsents' });
}
