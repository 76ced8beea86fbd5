import { expect, test } from 'vitest';
import { type Game, startGame } from '../../testing/startGame.ts';

/** A guest on a day of March. */
async function play(day: number, last?: Game, { level = 31, hour = '10:00' } = {}) {
  const game = await startGame({
    run: true,
    now: `2026-03-0${day}T${hour}`,
    files: last?.files,
    server: last?.server,
    experiments: { profile_ftue: 1, daily_reward: 1 },
  });
  // Until the servers have given the guest a name.
  game.host.comeBack();
  await game.time.advance(15_000);
  const { navigation, FtueController, GameController } = game;
  GameController.puzzleData.currentPuzzle = level;
  GameController.currentLevelToShow.value = level;
  /** Whether the profile is explained on the way from this screen to the landing page. */
  const isInvited = (from = '/GameScreen') => {
    navigation.replaceAll({ name: from, view: 'GameScreen' });
    navigation.replaceAll({ name: '/LandingPageRevamp', view: 'LandingPageRevamp' });
    FtueController.triggerFtue('/LandingPageRevamp');
    return FtueController.showFtueOnScreen.value;
  };
  return { ...game, isInvited };
}

test('a guest is invited to choose a name once a day, and three times in all', async () => {
  let game: Game | undefined;
  const invited: boolean[][] = [];
  for (const day of [1, 2, 3, 4]) {
    const today = await play(day, game);
    invited.push([today.isInvited(), today.isInvited()]);
    today.GameController.saveData();
    await today.time.advance(0);
    game = today;
  }
  expect(invited).toEqual([
    [true, false],
    [true, false],
    [true, false],
    [false, false],
  ]);
});

test('only players of some experience are invited, when they come from a puzzle', async () => {
  expect((await play(1, undefined, { level: 30 })).isInvited()).toBe(false);
  const { isInvited } = await play(1);
  expect([isInvited('/StoreScreen'), isInvited()]).toEqual([false, true]);
});

test('whoever has opened the profile by the invitation, or has a name, gets no other', async () => {
  const game = await play(1);
  game.isInvited();
  game.ProfileFtueLogic.closeProfileFtue();
  game.GameController.saveData();
  await game.time.advance(0);
  const next = await play(2, game);
  expect(next.isInvited()).toBe(false);

  const named = await play(1);
  named.GameController.setUserName('Ada');
  expect(named.isInvited()).toBe(false);
});

test("after midnight the day's gift comes first, and the invitation never under it", async () => {
  const { navigation, time, BasePopup, FtueController, LandingPageState } = await play(1, undefined, { hour: '23:59' });
  await time.advance(60_000);
  navigation.replaceAll({ name: '/GameScreen', view: 'GameScreen' });
  navigation.replaceAll({ name: '/LandingPageRevamp', view: 'LandingPageRevamp' });
  new LandingPageState();
  await time.advance(2000);
  expect([BasePopup.openPopups.value, FtueController.showFtueOnScreen.value]).toEqual([['DAILY_REWARD_POPUP'], false]);
});
