import * as steps from './core/steps.ts';
import * as CollectionScreen from './features/collection/CollectionScreen.ts';
import * as DailyChallengeController from './features/dailyChallenge/DailyChallengeController/index.ts';
import * as DailyChallengeLandingScreen from './features/dailyChallenge/landing/DailyChallengeLandingScreen.ts';
import * as arrival from './features/journey/landing/arrival.ts';
import * as OutroScreen from './features/journey/outro/OutroScreen.ts';
import * as LeaderboardScreen from './features/leaderboard/LeaderboardScreen.ts';
import * as GameScreen from './features/puzzle/gameScreen/GameScreen.ts';
import * as StoreScreen from './features/store/storeScreen/StoreScreen.ts';

/** Much of the saved record has changed at once: the open screens show it anew. */
export function refreshAllScreens(): void {
  steps.run(
    StoreScreen.refreshScreen,
    GameScreen.refreshGameScreen,
    arrival.refreshLLPScreen,
    DailyChallengeController.refreshGameScreen,
    CollectionScreen.refreshScreen,
    DailyChallengeLandingScreen.refreshScreen,
    OutroScreen.refreshScreen,
    LeaderboardScreen.refreshScreen,
  );
}
