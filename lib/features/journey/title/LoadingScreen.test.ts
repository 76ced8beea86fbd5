import { expect, test } from 'vitest';
import { pets } from '../../../testing/content.ts';
import { startGame } from '../../../testing/startGame.ts';

test('the bar rests until the game has started; then the first screen opens, once', async () => {
  const { GameContent, LoadingScreen, LoadingScreenState, CustomRouteObserver, time, navigation } = await startGame();
  GameContent.markDataLoaded(JSON.stringify([pets]));
  const opened: (string | undefined)[] = [];
  CustomRouteObserver.screenName.subscribe((name) => name && opened.push(name));
  CustomRouteObserver.init();
  const { stretch } = new LoadingScreenState();
  await time.advance(800);
  const rest = stretch.value.to;
  expect(rest).toBeGreaterThanOrEqual(0.7);
  expect(rest).toBeLessThan(0.8);
  await time.advance(60_000);
  expect([navigation.back(), stretch.value.to, opened]).toEqual([true, rest, []]);

  LoadingScreen.loadingInterruptionFinished.value = true;
  await time.advance(5000);
  expect(opened).toEqual(['/GameScreen']);
});

test('a bar that has been waiting for long goes on from where it is', async () => {
  const { GameContent, LoadingScreen, LoadingScreenState, time } = await startGame();
  GameContent.markDataLoaded(JSON.stringify([pets]));
  const { stretch } = new LoadingScreenState(0.85);
  expect(stretch.value).toMatchObject({ from: 0.85, to: 0.85 });
  await time.advance(3000);
  LoadingScreen.loadingInterruptionFinished.value = true;
  await time.advance(0);
  expect(stretch.value.from).toBeGreaterThan(0.85);
});

test('a game that starts quickly fills the bar without a rest', async () => {
  const { GameContent, LoadingScreen, LoadingScreenState, time, navigation } = await startGame();
  GameContent.markDataLoaded(JSON.stringify([pets]));
  const screen = new LoadingScreenState();
  LoadingScreen.loadingInterruptionFinished.value = true;
  await time.advance(1000);
  expect([screen.stretch.value.to, navigation.current()?.name]).toEqual([1, '/GameScreen']);
});

test('the bar runs on while the last of the game is loaded, and the first screen waits for that', async () => {
  const { GameContent, LoadingScreen, LoadingScreenState, time, navigation } = await startGame();
  GameContent.markDataLoaded(JSON.stringify([pets]));
  const { stretch } = new LoadingScreenState();
  LoadingScreen.isNearlyThere.value = true;
  await time.advance(5000);
  expect([stretch.value.to, navigation.current()]).toEqual([1, undefined]);
  LoadingScreen.loadingInterruptionFinished.value = true;
  await time.advance(0);
  expect(navigation.current()?.name).toBe('/GameScreen');
});
