import { after } from '../../../platform/clock.ts';
import * as navigation from '../../../platform/navigation/index.ts';
import * as GameController from '../../game/GameController/index.ts';
import * as TrackUtil from '../../game/TrackUtil/index.ts';
import * as BasePopup from '../../widgets/popups/BasePopup.ts';
import * as FramesLogic from '../collection/FramesLogic/index.ts';
import * as GameScreen from '../puzzle/gameScreen/GameScreen.ts';
import * as ScreenTransition from '../ScreenTransition.ts';
import * as race from './race/index.ts';

/* The popups at a race's beginning and at its end. */

/** Calls the player to the race that has begun. The first one of a season is for its frames. */
export function showStartPopup(): void {
  const { state } = race;
  const isNewSeason = race.isFirstOfSeason();
  const track = (action: string) =>
    TrackUtil.sendDialogTracking('rr_start_popup', action, FramesLogic.seasonShownId(), isNewSeason ? 'Y' : 'N');
  BasePopup.show({
    name: 'RIVER_RACE_START_POPUP',
    view: 'RiverRaceStartPopup',
    props: {
      isNewSeason,
      onTap(popup: BasePopup.Popup) {
        popup.close();
        navigation.replaceAll(ScreenTransition.riverRaceScreenRoute());
        track('click');
      },
    },
    popupCloseCallback: (closer) => trackClose('rr_start_popup', closer),
  });
  state.shouldShowRiverRaceEventStartPopup = false;
  if (isNewSeason) state.showSeasonStartPopup = false;
  GameController.saveData();
  track('view');
}

/** Tells what the race has brought, or which is the player's best frame of the season that is over. */
export function showEndPopup(): void {
  const { state } = race;
  const isSeasonOver = state.shouldShowSeasonEndPopup;
  const { currentSeasonFrameTokensCollected, tokensInCurrentRiverRace: tokens } = FramesLogic.state;
  const frame = FramesLogic.getFrameIdForFrameTokens(currentSeasonFrameTokensCollected + tokens);
  const newFrame = frame === FramesLogic.getCurrentFrameId() ? '' : FramesLogic.getFrameImageNameForFrameId(frame);
  const bestFrame = FramesLogic.getBestFrameCollectedImageNameForSeasonId(state.lastSeasonIdPlayed);
  const season = FramesLogic.seasonShownId();
  const track = (action: string) => TrackUtil.sendDialogTracking('rr_end_popup', action, season, `${frame}_${tokens}`);
  const celebrateSeason = () => {
    if (isSeasonOver || state.isLastRiverRaceOfTheSeason) after(300, () => race.playSeasonBestOverlayAnimation());
  };
  // Before the player hears of a season's end, the next race may have begun. That one has nothing to do with it.
  const isForRace = () => state.shouldShowEventEndPopup || state.isLastRiverRaceOfTheSeason;
  // Only now: when the game is killed, or a new day takes the popup away, it comes again.
  const noteEnd = () => {
    state.shouldShowEventEndPopup = false;
    state.shouldShowSeasonEndPopup = false;
    GameController.saveData();
  };
  BasePopup.show({
    name: 'RIVER_RACE_END_POPUP',
    view: 'RiverRaceEndPopup',
    props: {
      isSeasonOver,
      frame: isSeasonOver ? bestFrame : newFrame,
      tokens,
      onTap(popup: BasePopup.Popup) {
        popup.close();
        const { shouldShowEventEndPopup } = state;
        const leadsToRace = isForRace();
        noteEnd();
        // A race that was over for days goes now, and all is granted. Otherwise the race's screen grants what was won.
        if (!race.getIsEventStartedOnClient() || race.checkAndExpireEvent() || !leadsToRace) celebrateSeason();
        else {
          // Without a network it may not come.
          state.shouldShowEventEndPopup = shouldShowEventEndPopup;
          navigation.replaceAll(ScreenTransition.riverRaceScreenRoute());
        }
        track('click');
      },
    },
    popupCloseCallback(closer) {
      trackClose('rr_end_popup', closer);
      if (closer === 'game') return;
      if (isForRace()) race.updateLastViewedScore();
      noteEnd();
      race.grantEventReward();
      race.checkAndMarkResultsAfterFinalRefresh();
      race.checkAndExpireEvent();
      GameScreen.setShowRiverRaceUI();
      celebrateSeason();
    },
  });
  // Another device of the player's may have paid the coins.
  race.riverRaceEventObj.syncToServer(true);
  track('view');
}

function trackClose(popup: string, closer: keyof typeof BasePopup.closings): void {
  TrackUtil.sendDialogTracking(popup, BasePopup.closings[closer], '', TrackUtil.getCurrentScreenTracking());
}
