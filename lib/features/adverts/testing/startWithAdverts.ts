import { pageOf, type Screen } from '../../../game/screens.ts';
import { startGame } from '../../../testing/startGame.ts';

interface Options extends NonNullable<Parameters<typeof startGame>[0]> {
  level?: number;
}

/** A player who gets all adverts, on a level with all of them. They have loaded. */
export async function startWithAdverts({ level = 30, experiments, ...options }: Options = {}) {
  const all = { taviq_interstitial: 1, taviq_banner: 1, taviq_w2e: 1 };
  const game = await startGame({ run: true, experiments: { ...all, ...experiments }, ...options });
  const { GameAds, GameController, host, navigation, time } = game;
  GameController.puzzleData.currentPuzzle = level;
  GameController.updateCurrentLevelShown();
  await GameAds.startAds();
  GameAds.checkAndUnlockW2e();
  await time.advance(2000);

  async function goTo(name: Screen): Promise<void> {
    navigation.replaceAll(pageOf(name));
    await time.advance(1000);
  }

  /** What the app was asked for, or told, by this name. */
  function getCalls(action: string): unknown[] {
    return host.calls.flatMap(({ method, args }) => {
      const { a, ...more } = args as Record<string, unknown>;
      return method === 'mediation' && a === action ? [more] : [];
    });
  }

  return { ...game, goTo, getCalls };
}
