import type { Signal } from '@preact/signals';
import * as GameController from '../../game/GameController/index.ts';
import * as GameUtil from '../../game/GameUtil/index.ts';
import * as SoundController from '../../game/SoundController.ts';
import * as TrackUtil from '../../game/TrackUtil/index.ts';
import * as BasePopup from '../../widgets/popups/BasePopup.ts';
import * as HomeScreen from '../journey/title/HomeScreen.ts';
import * as VexoFeatures from '../quests/VexoFeatures.ts';

/** Whoever taps twice is asked once. */
let isRatingAsked = false;

export function show(): void {
  isRatingAsked = false;
  BasePopup.show({
    name: 'SETTINGS_POPUP',
    view: 'SettingsPopup',
    popupCloseCallback(closer) {
      HomeScreen.loadHomeScreen();
      if (closer !== 'game') track('close');
    },
  });
}

export function toggleMusic(): void {
  const isOn = toggle(GameController.shouldPlayMusic);
  track(isOn ? 'music_on' : 'music_off');
  if (isOn) SoundController.resumeBgMusic();
  else SoundController.muteBgMusic();
}

export function toggleSounds(): void {
  track(toggle(GameController.shouldPlaySounds) ? 'sound_on' : 'sound_off');
}

function toggle(setting: Signal<boolean>): boolean {
  setting.value = !setting.peek();
  GameController.saveData();
  return setting.peek();
}

export function openHelpCenter(): void {
  track('help_center');
  GameUtil.openHelpCenter();
}

export function openHelpBot(): void {
  track('contact_us');
  GameUtil.openHelpBot();
}

export function openRateUs(): void {
  if (isRatingAsked) return;
  isRatingAsked = true;
  track('rate_us');
  TrackUtil.sendProgressTracking('dialog', 'rate_us', 'view', '', 'settings');
  GameController.openRateUs('settings');
}

export function openMoreGames(): void {
  VexoFeatures.adwallIconTapAction('settings');
}

export function login(): void {
  GameUtil.loginToFB(() => TrackUtil.sendTracking('settings', 'fb_connect', 'success'));
  track('fb_login');
}

function track(what: string): void {
  TrackUtil.sendProgressTracking('dialog', 'settings', what);
}
