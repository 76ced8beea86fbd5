import * as TrackUtil from '../../game/TrackUtil/index.ts';
import * as BasePopup from '../../widgets/popups/BasePopup.ts';
import * as privacy from './privacy.ts';

/** The player has stopped sharing data, and hears once what that costs. */
export function show(): void {
  track('view');
  BasePopup.show({
    name: 'CCPA_OPT_OUT_DISCLAIMER_POPUP',
    view: 'CCPAOptOutDisclaimerPopup',
    canCloseOnBackBtnFn: () => false,
  });
}

export function confirm(popup: BasePopup.Popup): void {
  track('got_it');
  privacy.setOptOutDisclaimerSeen();
  popup.close();
}

function track(what: string): void {
  TrackUtil.sendDialogTracking('mydata_optout', what);
}
