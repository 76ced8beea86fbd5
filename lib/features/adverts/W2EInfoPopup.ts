import * as GameController from '../../game/GameController/index.ts';
import * as TrackUtil from '../../game/TrackUtil/index.ts';
import * as BasePopup from '../../widgets/popups/BasePopup.ts';
import * as GameAds from './GameAds/index.ts';

let popup: BasePopup.Popup | undefined;

/** Explains what videos are for, until the player has read enough of it. */
export function show(): void {
  popup = BasePopup.show({
    name: 'W2E_INFO_POPUP',
    view: 'W2EInfoPopup',
    popupCloseCallback: (closer) => closer !== 'game' && track('close'),
  });
  track('view');
}

export function track(action: 'view' | 'checkbox' | 'watch_now' | 'close'): void {
  TrackUtil.sendDialogTracking('w2e_info', action);
}

export function watch(isEnough: boolean): void {
  GameAds.record.isW2eInfoAccepted = isEnough;
  GameController.saveData();
  track('watch_now');
  GameAds.showVideoAd('w2e_info');
  popup?.close();
}
