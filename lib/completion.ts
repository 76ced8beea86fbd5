import * as steps from './core/steps.ts';
import * as Track from './core/tracking/Track/index.ts';
import * as GameAds from './features/adverts/GameAds/index.ts';
import { forgetGreetings } from './features/attention.ts';
import * as StampCollectionController from './features/collection/StampCollectionController/index.ts';
import * as WisdomTournament from './features/leaderboard/WisdomTournament.ts';
import * as PuzzleGratificationLogic from './features/puzzle/PuzzleGratificationLogic.ts';
import * as VexoFeatures from './features/quests/VexoFeatures.ts';
import * as WelcomeRewardLogic from './features/rewards/WelcomeRewardLogic.ts';
import * as RiverRace from './features/riverRace/RiverRace.ts';
import * as RateUsController from './features/settings/rateUs/RateUsController.ts';
import * as DealsLogic from './features/store/DealsLogic/index.ts';
import * as UXNudgesController from './features/tutorials/UXNudgesController/index.ts';
import * as GameContent from './game/GameContent.ts';
import * as GameController from './game/GameController/index.ts';
import * as GameUtil from './game/GameUtil/index.ts';

/**
 * Settles the solved puzzle: the next one begins, and every feature that counts hears of it. The order matters, since
 * some look at what the earlier ones have left. Called once for each solved puzzle; what was found in it stays until
 * the next one is loaded, because the outro shows it.
 */
export function completePuzzle(): void {
  GameController.updateCurrentPuzzle();
  GameController.isCurrentPuzzleLoaded.value = false;
  // What is known of the country is still as it was before this puzzle.
  const wasLastOfCountry = GameController.isLastOfCountry();
  steps.run(
    PuzzleGratificationLogic.resetDataForMainPuzzle,
    VexoFeatures.checkAndIncDailyMainPuzzleClearsCount,
    () => GameController.puzzleData.puzzlesClearedTodayCount++,
    GameAds.checkAndUnlockW2e,
    () => wasLastOfCountry && StampCollectionController.countryComplete(),
    WisdomTournament.completePuzzle,
    RiverRace.completePuzzle,
    UXNudgesController.refreshUXNudgesData,
    GameController.saveData,
    GameContent.checkAndLoadContent,
    () => GameUtil.triggerEvents('puzzle_clear', GameController.currentLevelToShow.peek()),
    VexoFeatures.updateAllQuests,
    forgetGreetings,
    offerMore,
    DealsLogic.completePuzzleActions,
    GameAds.updateInterstitialRuntimes,
    () => GameAds.puzzlesCompletedSinceLastIntestitial.value++,
    Track.saveData,
  );
}

/** What may come over the puzzle screen only after a solved puzzle. */
function offerMore(): void {
  RateUsController.canSurfaceRateUsOnPuzzleScreen.value = true;
  WelcomeRewardLogic.setCanSurfaceWelcomeRewardPopup(true);
}
