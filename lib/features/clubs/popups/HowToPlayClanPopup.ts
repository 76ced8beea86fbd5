import * as BasePopup from '../../../widgets/popups/BasePopup.ts';
import * as TeamConfig from '../TeamConfig.ts';

/** Tells how clubs work. Whoever sees it for the first time is led out by a button. */
export function show({ isFtue = false } = {}): void {
  BasePopup.show({
    name: 'TEAM_HOW_TO_PLAY_POPUP',
    view: 'HowToPlayClanPopup',
    props: { isFtue },
    staysOnTouchOutside: true,
  });
}

/** Comes by itself when the player first looks for a club. */
export function showOnce(): void {
  if (TeamConfig.config.peek().isTeamPopupFTUEShown) return;
  TeamConfig.change({ isTeamPopupFTUEShown: true });
  show({ isFtue: true });
}
