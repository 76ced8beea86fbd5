import { expect, test } from 'vitest';
import { countries } from '../../../testing/content.ts';
import { startGame } from '../../../testing/startGame.ts';

/** A player of 30 levels in two countries, who has just come to the landing page. */
async function arrive(level: number) {
  const game = await startGame({ run: true });
  const { GameController, LLPCountryData, navigation } = game;
  LLPCountryData.markDataLoaded(JSON.stringify(countries));
  GameController.puzzleData.currentPuzzle = level;
  navigation.replaceAll({ name: '/LandingPageRevamp', view: 'LandingPageRevamp' });
  const page = new game.LandingPageState();
  return {
    ...game,
    page,
    current: () => navigation.current()?.name,
    /** What the servers have heard of this page. */
    async rows() {
      return `${await game.leaveAndGetRows()}`.match(/linear_progression:(?!view)\w+:\w*:\w*/g);
    },
  };
}

test('Back leads to the title once, and not when it was meant for the screen before', async () => {
  const { navigation, time, current, rows } = await arrive(12);
  await time.advance(499);
  navigation.back();
  await time.advance(300);
  expect(current()).toBe('/LandingPageRevamp');
  navigation.back();
  navigation.back();
  await time.advance(165);
  expect(current()).toBe('/HomeScreen');
  expect(await rows()).toEqual(['linear_progression:back::']);
});

test('the button leads into the puzzle, or nowhere when all are solved', async () => {
  const game = await arrive(30);
  game.page.play();
  expect(game.current()).toBe('/GameScreen');
  const end = await arrive(31);
  end.page.play();
  expect(end.current()).toBe('/LandingPageRevamp');
  expect(await end.rows()).toEqual(['linear_progression:play_level::eoc']);
});

test('two taps on the profile open it once, and it can be opened again', async () => {
  const { page, time, BasePopup, navigation } = await arrive(12);
  await time.advance(500);
  page.openProfile('profile');
  page.openProfile('username');
  // Before the popup is there, nothing else may come.
  navigation.back();
  await time.advance(165);
  expect(BasePopup.openPopups.value).toEqual(['PROFILE_POPUP']);
  await time.advance(600);
  navigation.back();
  await time.advance(500);
  page.openProfile('edit');
  await time.advance(200);
  expect(BasePopup.openPopups.value).toEqual(['PROFILE_POPUP']);
});
