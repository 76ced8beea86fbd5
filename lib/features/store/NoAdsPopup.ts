import * as TrackUtil from '../../game/TrackUtil/index.ts';
import * as BasePopup from '../../widgets/popups/BasePopup.ts';
import * as NoAdsController from './NoAdsController.ts';

let popup: BasePopup.Popup | undefined;

export function show(): void {
  popup = BasePopup.show({
    name: 'NO_ADS_POPUP',
    view: 'NoAdsPopup',
    popupCloseCallback: (closer) =>
      track(closer === 'outside' ? 'outside_close' : 'close', closer === 'game' ? 'Y' : 'N'),
  });
  track('view');
  NoAdsController.notePopup();
}

/** Does nothing when it isn't open. */
export function close(): void {
  popup?.close();
}

export function buy(): void {
  track('click');
  NoAdsController.buyNoAdsPackage();
}

function track(action: string, species = ''): void {
  TrackUtil.sendDialogTracking('no_ads_popup', action, 'puzzle', species);
}
