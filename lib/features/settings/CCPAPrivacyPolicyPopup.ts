import * as AdMonetization from '../../../taviq/AdMonetization.ts';
import * as Util from '../../core/Util/index.ts';
import * as CustomRouteObserver from '../../game/CustomRouteObserver.ts';
import * as TrackUtil from '../../game/TrackUtil/index.ts';
import * as BasePopup from '../../widgets/popups/BasePopup.ts';
import * as FtueController from '../tutorials/FtueController.ts';
import * as privacy from './privacy.ts';

/** Players must accept the policy before they play on. */
export function show(): void {
  track('view');
  BasePopup.show({
    name: 'CCPA_PRIVACY_POLICY_POPUP',
    view: 'CCPAPrivacyPolicyPopup',
    isNeeded: true,
    canCloseOnBackBtnFn: () => false,
    popupCloseCallback() {
      // The tutorial has waited for it.
      const screen = CustomRouteObserver.screenName.peek();
      if (screen) FtueController.triggerFtue(screen);
    },
  });
}

export function accept(popup: BasePopup.Popup): void {
  track('accept');
  privacy.setPrivacyPolicyAccepted();
  popup.close();
  AdMonetization.route({ action: 'flutterGameCall', method: 'checkMediationConsent' });
}

async function track(what: string): Promise<void> {
  TrackUtil.sendDialogTracking('gdpr', what, await Util.getCountry());
}
