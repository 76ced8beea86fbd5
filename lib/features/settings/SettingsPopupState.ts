import type { Signal } from '@preact/signals';
import * as GameController from '../../game/GameController/index.ts';
import * as SoundController from '../../game/SoundController.ts';
import * as TrackUtil from '../../game/TrackUtil/index.ts';
import type * as BasePopup from '../../widgets/popups/BasePopup.ts';
import * as Help from '../help/Help.ts';
import * as VexoFeatures from '../quests/VexoFeatures.ts';
import { loginToFB } from './login.ts';
import * as RateUsController from './rateUs/RateUsController.ts';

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

// What these lead to comes once the popup has gone.

export function openHelpCenter(popup: BasePopup.Popup): void {
  popup.close();
  track('help_center');
  Help.openHelpCenter();
}

export function openHelpBot(popup: BasePopup.Popup): void {
  popup.close();
  track('contact_us');
  Help.openHelpBot();
}

export function openRateUs(popup: BasePopup.Popup): void {
  track('rate_us');
  popup.close();
  TrackUtil.sendProgressTracking('dialog', 'rate_us', 'view', '', 'settings');
  RateUsController.openRateUs('settings');
}

export function openMoreGames(popup: BasePopup.Popup): void {
  popup.close();
  VexoFeatures.adwallIconTapAction('settings');
}

export function login(): void {
  loginToFB('settings');
  track('fb_login');
}

function track(what: string): void {
  TrackUtil.sendProgressTracking('dialog', 'settings', what);
}
