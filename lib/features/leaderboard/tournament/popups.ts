import * as navigation from '../../../../platform/navigation/index.ts';
import * as CustomRouteObserver from '../../../game/CustomRouteObserver.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as BasePopup from '../../../widgets/popups/BasePopup.ts';
import * as GameScreen from '../../puzzle/gameScreen/GameScreen.ts';
import * as ScreenTransition from '../../ScreenTransition.ts';
import { state } from './state.ts';

/** Calls the player to the tournament that has begun. From then on, puzzles show what they bring for it. */
export function showStartPopup(): void {
  state.shouldShowEventStartPopup = false;
  GameScreen.refreshGameScreen();
  show('LBEventStartPopup', 'lb_start_popup', () => {
    if (CustomRouteObserver.screenName.peek() !== '/LandingPageRevamp') return;
    GameController.updateCurrentPuzzleMeta();
    navigation.replaceAll(ScreenTransition.gameScreenRoute());
  });
}

/** Leads the player to the results. It comes again until they have seen them, or closed it. */
export function showEndPopup(): void {
  const goOn = () => navigation.replaceAll(ScreenTransition.leaderboardScreenRoute());
  show('LBEventEndPopup', 'lb_end_popup', goOn, () => {
    state.shouldShowEventEndPopup = false;
    GameController.saveData();
  });
}

export function showHowToPlay(): void {
  show('LBHowToPlay', 'lb_how_to_play_popup');
}

/** `goOn` is what its button does; `onClosed` follows when the player doesn't want that. */
function show(view: navigation.ViewName, name: string, goOn?: () => void, onClosed?: () => void): void {
  BasePopup.show({
    name: 'LEADERBOARD_POPUP',
    view,
    props: {
      onTap(popup: BasePopup.Popup) {
        TrackUtil.sendDialogTracking(name, 'click');
        popup.close();
        goOn?.();
      },
    },
    popupCloseCallback(closer) {
      if (closer === 'game') return;
      onClosed?.();
      TrackUtil.sendDialogTracking(name, BasePopup.closings[closer]);
    },
  });
  TrackUtil.sendDialogTracking(name, 'view', '', TrackUtil.getCurrentScreenTracking());
}
