import * as DailyChallengeController from '../controller/DailyChallengeController.ts';
import * as LLPController from '../coreQV/llp/LLPController/index.ts';
import * as LeaderboardScreen from '../events/leaderboard/screens/LeaderboardScreen.ts';
import * as steps from '../steps.ts';
import * as CollectionScreen from '../ui/screens/collectionScreen/CollectionScreen.ts';
import * as DailyChallengeLandingScreen from '../ui/screens/dailyChallengeLandingScreen/DailyChallengeLandingScreen.ts';
import * as GameScreen from '../ui/screens/gameScreen/GameScreen.ts';
import * as OutroScreen from '../ui/screens/outroScreen/OutroScreen.ts';
import * as StoreScreen from '../ui/screens/storeScreen/StoreScreen.ts';

/** Much of the saved record has changed at once: the open screens show it anew. */
export function refreshAllScreens(): void {
  steps.run(
    StoreScreen.refreshScreen,
    GameScreen.refreshGameScreen,
    LLPController.refreshLLPScreen,
    DailyChallengeController.refreshGameScreen,
    CollectionScreen.refreshScreen,
    DailyChallengeLandingScreen.refreshScreen,
    OutroScreen.refreshScreen,
    LeaderboardScreen.refreshScreen,
  );
}
