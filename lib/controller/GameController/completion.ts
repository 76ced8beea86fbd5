import * as LLPController from '../../coreQV/llp/LLPController/index.ts';
import * as GameEconomy from '../../coreQV/supplemental/gamemodel/GameEconomy/index.ts';
import * as Track from '../../coreQV/supplemental/standalone/Track/index.ts';
import * as WisdomTournament from '../../events/leaderboard/controller/WisdomTournament.ts';
import * as RiverRace from '../../events/riverRace/controller/RiverRace.ts';
import * as GameUtil from '../../GameUtil/index.ts';
import * as GameAds from '../../gamespecific/GameAds.ts';
import { puzzleData } from '../../model/PuzzleData.ts';
import * as steps from '../../steps.ts';
import * as TrackUtil from '../../TrackUtil/index.ts';
import * as VexoFeatures from '../../VexoFeatures.ts';
import * as DealsLogic from '../DealsLogic.ts';
import * as GameContent from '../GameContent.ts';
import * as PuzzleGratificationLogic from '../PuzzleGratificationLogic.ts';
import * as RateUsController from '../RateUsController.ts';
import * as StampCollectionController from '../StampCollectionController.ts';
import * as UXNudgesController from '../UXNudgesController.ts';
import * as WelcomeRewardLogic from '../WelcomeRewardLogic.ts';
import { saveData } from './save.ts';
import * as state from './state.ts';
import { getTotalFoundWords } from './words.ts';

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
