import { expect, test } from 'vitest';
import { startGame } from '../../testing/startGame.ts';

/** A player has solved a puzzle, and stands before the next one. */
async function solve({ level = 20, coins = 0 }) {
  const game = await startGame({ run: true });
  // Long enough to hear of all experiments.
  game.host.comeBack();
  await game.time.advance(25_000);
  game.GameController.currentLevelToShow.value = level;
  game.GameEconomy.cash.value = coins;
  game.WelcomeRewardLogic.setCanSurfaceWelcomeRewardPopup(true);
  return game;
}

test.each([
  { level: 13, coins: 0, isDue: false },
  { level: 14, coins: 99, isDue: true },
  { level: 37, coins: 100, isDue: false },
  { level: 38, coins: 499, isDue: true },
  { level: 38, coins: 500, isDue: false },
  { level: 39, coins: 0, isDue: false },
])('on level $level with $coins coins, the welcome gift is due: $isDue', async ({ isDue, ...player }) => {
  const { WelcomeRewardLogic } = await solve(player);
  expect(WelcomeRewardLogic.shouldShowWelcomeReward()).toBe(isDue);
  WelcomeRewardLogic.setCanSurfaceWelcomeRewardPopup(false);
  expect(WelcomeRewardLogic.shouldShowWelcomeReward()).toBe(false);
});

test('due on the last level, the gift comes later too, and is paid once although the game was killed', async () => {
  const { WelcomeRewardLogic, GameController, files, server } = await solve({ level: 38 });
  GameController.currentLevelToShow.value = 39;
  expect(WelcomeRewardLogic.shouldShowWelcomeReward()).toBe(true);
  WelcomeRewardLogic.promise();
  // What ends the permission looks at the coins once more.
  GameController.currentLevelToShow.value = 38;
  WelcomeRewardLogic.setCanSurfaceWelcomeRewardPopup(false);
  await GameController.saveData();

  const game = await startGame({ run: true, files, server });
  expect(game.GameEconomy.cash.value).toBe(200);
  game.WelcomeRewardLogic.grantReward();
  game.WelcomeRewardLogic.handlePendingRewardClaim();
  game.WelcomeRewardLogic.setCanSurfaceWelcomeRewardPopup(true);
  expect([game.GameEconomy.cash.value, game.WelcomeRewardLogic.shouldShowWelcomeReward()]).toEqual([200, false]);
});
