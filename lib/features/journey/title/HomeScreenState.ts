import { easeInOut } from '../../../../platform/motion/curves.ts';
import { moves } from '../../../../platform/motion/moves.ts';
import * as navigation from '../../../../platform/navigation/index.ts';
import { Owner } from '../../../../platform/Owner.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as ScreenTransition from '../../ScreenTransition.ts';
import { loginToFB } from '../../settings/login.ts';
import * as SettingsPopup from '../../settings/SettingsPopup.ts';

/** One visit to the title screen. */
export class HomeScreenState extends Owner {
  private readonly entry = this.controller(165);

  constructor() {
    super();
    this.own(
      navigation.onBack(() => {
        track('back');
        // Nothing lies below: the app closes.
        return 'pass';
      }),
    );
    GameController.checkAndRestoreProgressData();
    this.entry.forward();
  }

  readonly title = moves({ opacity: () => this.entry.value });
  readonly buttons = moves({ opacity: () => easeInOut(this.entry.value) });
}

export function play(): void {
  navigation.replaceAll(ScreenTransition.llpScreenRoute());
  track('play');
}

export function login(): void {
  loginToFB('home');
  track('fb_login');
}

export function openSettings(): void {
  TrackUtil.sendProgressTracking('dialog', 'settings', 'view');
  SettingsPopup.show();
}

function track(what: string): void {
  TrackUtil.sendProgressTracking('dialog', 'home', what);
}
