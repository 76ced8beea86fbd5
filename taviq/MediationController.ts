import type { Section } from '../platform/record.ts';
import type { Settings } from '../wire/Settings.ts';
import * as FlutterMediation from './FlutterMediation.ts';
import * as Mediation from './Mediation.ts';
import * as MediationConsent from './MediationConsent.ts';
import * as Runtime from './Runtime.ts';
import * as Util from './Util.ts';

export { saveData } from './Mediation.ts';

/** Once, when the package has loaded. */
export function init(settings: Settings): void {
  Runtime.load(settings);
  Mediation.init();
}

/** What the game and the app around it have to say, by "action". */
const actions: Record<string, (message: Section) => unknown> = {
  updateSessionInfo(message) {
    Mediation.updateSessionInfo(message);
    Mediation.saveData();
  },
  forceUpdateSessionInfo: Mediation.forceUpdateSessionInfo,
  onImpressionReceived: Mediation.onImpressionReceived,
  onPuzzleClear: Mediation.handleOnPuzzleClear,
  updateConsentFromDart: MediationConsent.updateMediationConsentStatus,
  updateConsentStatus: MediationConsent.updateMediationConsentStatusFromNative,
  getCurrentMediationConsentStatus: () => MediationConsent.currentMediationConsentStatus,
  flutterGameCall: FlutterMediation.handleFlutterGameCall,
  flutterNativeCall: FlutterMediation.handleFlutterNativeCall,
};

export function routeDecodedRequests(message: Section): unknown {
  const action = `${message.action}`;
  Util.sendTracking('debug', 'flutter_init', 'dart_mediation_init', action, '', '');
  return actions[action]?.(message);
}
