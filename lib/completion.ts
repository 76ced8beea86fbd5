import * as GameEconomy from './core/GameEconomy/index.ts';
import * as steps from './core/steps.ts';
import * as Track from './core/tracking/Track/index.ts';
import * as GameAds from './features/adverts/GameAds.ts';
import * as StampCollectionController from './features/collection/StampCollectionController.ts';
import * as WisdomTournament from './features/leaderboard/WisdomTournament.ts';
import * as PuzzleGratificationLogic from './features/puzzle/PuzzleGratificationLogic.ts';
import * as VexoFeatures from './features/quests/VexoFeatures.ts';
import * as WelcomeRewardLogic from './features/rewards/WelcomeRewardLogic.ts';
import * as RiverRace from './features/riverRace/RiverRace.ts';
import * as RateUsController from './features/settings/rateUs/RateUsController.ts';
import * as DealsLogic from './features/store/DealsLogic.ts';
import * as UXNudgesController from './features/tutorials/UXNudgesController.ts';
import * as GameContent from './game/GameContent.ts';
import { saveData } from './game/GameController/save.ts';
import * as state from './game/GameController/state.ts';
import { getTotalFoundWords } from './game/GameController/words.ts';
import * as GameUtil from './game/GameUtil/index.ts';
import * as LLPController from './game/LLPController/index.ts';
import { puzzleData } from './game/model/PuzzleData.ts';
import * as TrackUtil from './game/TrackUtil/index.ts';

/**
 * Settles the solved puzzle: the next one begins, and every feature that counts hears of it. The order matters, since
 * some look at what the earlier ones have left. Called once for each solved puzzle; what was found in it stays until
 * the next one is loaded, because the outro shows it.
 */
export function completePuzzle(): void {
  // Where another device's progress waits to take over, the player goes on from there.
  if (!puzzleData.progressToRestore) puzzleData.currentPuzzle++;
  state.isCurrentPuzzleLoaded.value = false;
  // Both numbers still tell of the country as it was before this puzzle.
  const wasLastOfCountry = state.levelInCurrentCountry.peek() - state.levelsCompletedInCurrentCountry.peek() === 1;
  steps.run(
    PuzzleGratificationLogic.resetDataForMainPuzzle,
    VexoFeatures.checkAndIncDailyMainPuzzleClearsCount,
    () => puzzleData.puzzlesClearedTodayCount++,
    GameAds.checkAndUnlockW2e,
    () => wasLastOfCountry && StampCollectionController.countryComplete(),
    updateTournament,
    RiverRace.completePuzzle,
    UXNudgesController.puzzleComplete,
    saveData,
    GameContent.checkAndLoadContent,
    () => GameUtil.triggerEvents('puzzle_clear', state.currentLevelToShow.peek()),
    VexoFeatures.updateAllQuests,
    offerMore,
    DealsLogic.completePuzzleActions,
    GameAds.updateInterstitialRuntimes,
    () => GameAds.puzzlesCompletedSinceLastIntestitial.value++,
    Track.saveData,
  );
}

/**
 * Gives what the solved level brings, once: when its outro opens, after an advert that may stand between. Where the game
 * was closed on the way there, the next puzzle brings it. Whether it was given, the level's own points tell.
 */
export function payRewards(level: number): void {
  const [solved] = Object.values(puzzleData.currGridData);
  const isSolved = solved?.answerWords.every((word) => word in puzzleData.foundWords);
  if (!isSolved || puzzleData.currentLevelWisdomScore === 0) return;
  puzzleData.wisdomScore += puzzleData.currentLevelWisdomScore;
  puzzleData.currentLevelWisdomScore = 0;
  const [found, bonus] = [getTotalFoundWords(), puzzleData.bonusWordsFound.length];
  TrackUtil.sendWisdomTracking(`${puzzleData.wisdomScore}`, `${found}`, `${bonus}`);
  if (LLPController.getCurrentCountryData(level)?.lastLevel === level) {
    GameEconomy.addCash(state.countryCompleteReward.peek(), 'puzzle_solved');
  }
  saveData();
}

/** What may come over the puzzle screen only after a solved puzzle. */
function offerMore(): void {
  RateUsController.canSurfaceRateUsOnPuzzleScreen.value = true;
  WelcomeRewardLogic.setCanSurfaceWelcomeRewardPopup(true);
}

function updateTournament(): void {
  WisdomTournament.checkAndSetUserClearedEligibilityPuzzle();
  if (puzzleData.currentPuzzle === WisdomTournament.unlockPuzzle) {
    Track.trackCounter(
      'leaderboard',
      WisdomTournament.wisdomTournamentEventObj?.leaderboardData.leaderboardId ?? '',
      'eligible',
    );
  }
  WisdomTournament.updateScore();
  if (!WisdomTournament.getIsEventStartedOnClient()) {
    WisdomTournament.checkAndStartWisdomTournament({ fromPuzzleComplete: true });
  }
}
