import * as TrackUtil from '../../game/TrackUtil/index.ts';
import * as BasePopup from '../../widgets/popups/BasePopup.ts';
import * as HomeScreen from '../journey/title/HomeScreen.ts';

export function show(): void {
  BasePopup.show({
    name: 'SETTINGS_POPUP',
    view: 'SettingsPopup',
    popupCloseCallback(closer) {
      HomeScreen.loadHomeScreen();
      if (closer !== 'game') TrackUtil.sendProgressTracking('dialog', 'settings', 'close');
    },
  });
}
