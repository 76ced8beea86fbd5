import { expect, test } from 'vitest';
import { startGame } from '../../../testing/startGame.ts';

async function openPuzzle() {
  const game = await startGame({ run: true });
  const { navigation, time } = game;
  // The first one's guide lets nobody go.
  game.GameController.puzzleData.currentPuzzle = 2;
  navigation.replaceAll({ name: '/HomeScreen', view: 'HomeScreen' });
  navigation.push({ name: '/LandingPageRevamp', view: 'LandingPageRevamp' });
  navigation.push({ name: '/GameScreen', view: 'GameScreen' });
  const screen = new game.GameScreenState();
  await time.advance(1000);
  return { ...game, screen, page: () => navigation.current()?.name };
}

test('Back fades the puzzle and leaves it once, however often it is pressed', async () => {
  const { navigation, time, page } = await openPuzzle();
  navigation.back();
  await time.advance(249);
  expect(page()).toBe('/GameScreen');
  navigation.back();
  await time.advance(1);
  expect(page()).toBe('/LandingPageRevamp');
  await time.advance(500);
  expect(page()).toBe('/LandingPageRevamp');
});

test('Back leaves no solved puzzle before its outro', async () => {
  const { navigation, time, screen, page } = await openPuzzle();
  screen.completion.begin();
  navigation.back();
  await time.advance(500);
  expect(page()).toBe('/GameScreen');
  await time.advance(3000);
  expect(page()).toBe('/OutroScreen');
});

test('a page that opens while the puzzle fades stays, and leads back to a puzzle that can be played', async () => {
  const { navigation, time, screen, page } = await openPuzzle();
  navigation.back();
  navigation.push({ name: '/RiverRaceScreen', view: 'RiverRaceScreen' });
  await time.advance(500);
  expect(page()).toBe('/RiverRaceScreen');
  expect([screen.isTouchable.value, screen.passage.entryFade()]).toEqual([true, 1]);
});
