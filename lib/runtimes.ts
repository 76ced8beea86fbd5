import * as steps from './core/steps.ts';
import * as GameAds from './features/adverts/GameAds/index.ts';
import * as W2eOutro from './features/adverts/W2eOutro.ts';
import * as StampCollectionController from './features/collection/StampCollectionController/index.ts';
import * as DailyChallengeController from './features/dailyChallenge/DailyChallengeController/index.ts';
import * as WisdomTournament from './features/leaderboard/WisdomTournament.ts';
import * as PuzzleGratificationLogic from './features/puzzle/PuzzleGratificationLogic.ts';
import * as VexoFeatures from './features/quests/VexoFeatures.ts';
import * as WelcomeRewardLogic from './features/rewards/WelcomeRewardLogic.ts';
import * as RiverRace from './features/riverRace/RiverRace.ts';
import * as RateUsController from './features/settings/rateUs/RateUsController.ts';
import * as NoAdsController from './features/store/NoAdsController.ts';
import * as StoreLogic from './features/store/StoreLogic.ts';
import * as ProfileFtueLogic from './features/tutorials/ProfileFtueLogic.ts';
import * as FtueV3Logic from './game/FtueV3Logic.ts';
import * as GameController from './game/GameController/index.ts';
import * as HiddenWordsController from './game/HiddenWordsController.ts';

/** Applies what the servers have set, here and in every feature. */
export function updateRuntimes(): void {
  steps.run(
    GameController.updateExpRelatedRuntimes,
    // This one may set the prices again, and then has the last word.
    W2eOutro.w2eOutroRuntime,
    GameAds.updateRuntimes,
    RateUsController.updateRuntimes,
    NoAdsController.updateRuntimes,
    WisdomTournament.updateRuntimes,
    StampCollectionController.updateRuntimes,
    RiverRace.updateRuntimes,
    HiddenWordsController.updateRuntimes,
    WelcomeRewardLogic.updateRuntimes,
    ProfileFtueLogic.updateRuntime,
    FtueV3Logic.updateRuntimes,
    StoreLogic.updateRuntimes,
    GameController.updateGratificationRuntime,
    PuzzleGratificationLogic.updateRuntime,
  );
}

/** The player has come into other experiments. */
export function updateUserExpAlloc(): void {
  steps.run(
    GameController.updateExpRelatedRuntimes,
    W2eOutro.w2eOutroRuntime,
    GameAds.updateRuntimes,
    DailyChallengeController.handleExperimentReallocation,
    WisdomTournament.handleExperimentReallocation,
    RiverRace.handleExperimentReallocation,
    HiddenWordsController.updateRuntimes,
    VexoFeatures.updateExperiments,
  );
}
