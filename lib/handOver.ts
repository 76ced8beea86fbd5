import { completePuzzle } from './completion.ts';
import * as features from './features/above.ts';
import * as DailyChallengeController from './features/dailyChallenge/DailyChallengeController.ts';
import * as GameScreen from './features/puzzle/gameScreen/GameScreen.ts';
import * as game from './game/above.ts';
import { handleNewScreen } from './newScreen.ts';
import { finishLoadingScreen } from './opening.ts';
import { updateRuntimes } from './runtimes.ts';
import { getSections } from './sections.ts';

/** Gives each floor what it needs from those above it, before anything else happens. */
export function handOver(): void {
  game.handOver({
    sections: getSections(),
    updateRuntimes,
    handleNewScreen,
    mainPuzzle: GameScreen,
    dailyPuzzle: DailyChallengeController,
  });
  features.handOver({ completePuzzle, finishLoadingScreen });
}
