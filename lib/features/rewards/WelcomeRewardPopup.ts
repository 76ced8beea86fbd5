import * as TrackUtil from '../../game/TrackUtil/index.ts';
import * as BasePopup from '../../widgets/popups/BasePopup.ts';
import * as WelcomeRewardLogic from './WelcomeRewardLogic.ts';

/** Nobody turns the gift down: only its own button closes the popup. */
export function show(): void {
  WelcomeRewardLogic.promise();
  BasePopup.show({
    name: 'WELCOME_BACK_REWARD_POPUP',
    view: 'WelcomeRewardPopup',
    canCloseOnBackBtnFn: () => false,
  });
  track('view');
}

export function track(action: 'view' | 'click'): void {
  TrackUtil.sendDialogTracking('welcome_reward', action, '', TrackUtil.getCurrentScreenTracking());
}
