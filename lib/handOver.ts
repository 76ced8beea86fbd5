import { handleRouting } from './apps.ts';
import { completePuzzle } from './completion.ts';
import * as core from './core/above.ts';
import { beginNextDay } from './days.ts';
import * as features from './features/above.ts';
import * as StampCollectionController from './features/collection/StampCollectionController/index.ts';
import * as DailyChallengeController from './features/dailyChallenge/DailyChallengeController/index.ts';
import * as MyDataApp from './features/help/MyDataApp.ts';
import { updateMyProfile } from './features/leaderboard/updateMyProfile.ts';
import * as VexoFeatures from './features/quests/VexoFeatures.ts';
import * as RiverRace from './features/riverRace/RiverRace.ts';
import { handleUserResponseActions } from './GameSpecific.ts';
import * as game from './game/above.ts';
import { onPause, onResume, onStart, onStop } from './lifecycle.ts';
import { routes } from './messages.ts';
import { handleAppChange, handleNewScreen } from './newScreen.ts';
import { finishLoadingScreen } from './opening.ts';
import { goOnAfterPopup, handlePopupClose, handlePopupOpen } from './popups.ts';
import { loadLateFeatures } from './preloads.ts';
import { updateRuntimes, updateUserExpAlloc } from './runtimes.ts';
import { getSections } from './sections.ts';
import { timer } from './tick.ts';
import * as widgets from './widgets/above.ts';
import * as CustomToasterController from './widgets/CustomToasterController.ts';

/** Gives each floor what it needs from those above it, before anything else happens. */
export function handOver(): void {
  core.handOver({
    timer,
    onStart,
    onResume,
    onPause,
    onStop,
    routes,
    handleRouting,
    handleAppChange,
    handleUserResponseActions,
    handleDeletion: MyDataApp.learnOfDeletion,
    updateRuntimes,
    updateUserExpAlloc,
    initVexo: VexoFeatures.init,
    showToaster: CustomToasterController.showToaster,
  });
  game.handOver({
    sections: getSections(),
    updateRuntimes,
    handleNewScreen,
    handleProfileChange: updateMyProfile,
    handleCountries: StampCollectionController.init,
    handlePuzzle: RiverRace.setRiverRaceWords,
    getQuoteIdForToday: DailyChallengeController.getQuoteIdForToday,
    getDateIdForToday: DailyChallengeController.getDateIdForToday,
  });
  widgets.handOver({ handlePopupOpen, handlePopupClose, goOnAfterPopup });
  features.handOver({ finishLoadingScreen, loadLateFeatures, completePuzzle, beginNextDay });
}
