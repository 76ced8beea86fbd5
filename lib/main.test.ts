import { expect, test } from 'vitest';
import { startGame } from './testing/startGame.ts';

const puzzles = JSON.stringify([{ i: 1, r: 1, c: 3, tw: 'PETS', g: 'CAT', aw: 'CAT:0:0.5', dl: '' }]);
const countries = JSON.stringify([{ i: 1, cc: 'IT', c: 'Italy', pc: 10, co: 10, bc: 'OR' }]);

test('the loading screen waits for a puzzle that comes late', async () => {
  const { time, opening, GameController, GameContent, LoadingScreen } = await startGame();
  GameController.init();
  opening.askPlayer();
  opening.open();
  await time.advance(2000);
  expect(LoadingScreen.loadingInterruptionFinished.value).toBe(false);
  GameContent.markDataLoaded(puzzles);
  await time.advance(500);
  expect(LoadingScreen.loadingInterruptionFinished.value).toBe(true);
});

test.each([
  { currentPuzzle: 1, currentPuzzleFtue: 0, sessionNum: 1, screen: '/GameScreen' },
  { currentPuzzle: 1, currentPuzzleFtue: 3, sessionNum: 1, screen: '/LandingPageRevamp' },
  { currentPuzzle: 7, currentPuzzleFtue: 3, sessionNum: 1, screen: '/LandingPageRevamp' },
  { currentPuzzle: 7, currentPuzzleFtue: 3, sessionNum: 2, screen: '/GameScreen' },
  { currentPuzzle: 11, currentPuzzleFtue: 3, sessionNum: 2, screen: '/EocScreen' },
])('the first screen is $screen in puzzle $currentPuzzle and session $sessionNum', async ({ screen, ...record }) => {
  const { GameContent, GameController, LLPCountryData, navigation, opening } = await startGame();
  GameContent.markDataLoaded(puzzles);
  LLPCountryData.markDataLoaded(countries);
  Object.assign(GameController.puzzleData, record);
  opening.finishLoadingScreen();
  expect(navigation.stack().map(({ name }) => name)).toEqual([screen]);
});

test('a new player begins before all puzzles are there, and the next one comes as soon as it can', async () => {
  const game = await startGame();
  const { GameController, GameContent, ScreenTransition, server, navigation, time } = game;
  const { fetch } = server;
  let isFast = false;
  server.fetch = async (request) => {
    const [name] = request.url.match(/first_content|ws_content|dictionary/) ?? [];
    if (name === 'first_content') return new Response(puzzles);
    return name && !isFast ? Response.error() : fetch.call(server, request);
  };
  const { main } = await import('./main.ts');
  await main(game.Settings.get());
  new game.LoadingScreenState();
  await time.advance(2000);
  expect([navigation.current()?.name, GameController.themeWord.value]).toEqual(['/GameScreen', "LET'S SHARE"]);
  GameContent.loadAllContent();

  GameController.puzzleData.currentPuzzle = 2;
  navigation.replaceAll(ScreenTransition.gameScreenRoute());
  (await import('./features/puzzle/loading/PuzzleLoading.ts')).toMainPuzzle();
  await time.advance(10_000);
  expect([navigation.current()?.name, GameContent.dictionary.has('cat')]).toEqual([
    '/MainPuzzleLoadingScreen',
    undefined,
  ]);
  isFast = true;
  await time.advance(6000);
  expect([navigation.current()?.name, GameContent.dictionary.has('cat')]).toEqual(['/GameScreen', true]);
});

test('the game begins although its puzzles come only after several tries', async () => {
  const game = await startGame();
  const { fetch } = game.server;
  let isOnline = false;
  game.server.fetch = async (request) => {
    const isLost = !isOnline && /first_content|ws_content/.test(request.url);
    return isLost ? Response.error() : fetch.call(game.server, request);
  };
  const { main } = await import('./main.ts');
  main(game.Settings.get());
  await game.time.advance(20_000);
  expect(game.LoadingScreen.loadingInterruptionFinished.value).toBe(false);
  isOnline = true;
  await game.time.advance(10_000);
  expect(game.LoadingScreen.loadingInterruptionFinished.value).toBe(true);
});

test('an app that never answers keeps nobody from playing', async () => {
  const silent = () => new Promise(() => {});
  const methods = ['dartChannelInitialized', 'qvutil', 'facebook', 'QVNotifPermAndroid', 'gameSpecific', 'crashlytics'];
  const game = await startGame({ host: Object.fromEntries(methods.map((method) => [method, silent])) });
  const { main } = await import('./main.ts');
  main(game.Settings.get());
  await game.time.advance(60_000);
  game.GameContent.markDataLoaded(puzzles);
  await game.time.advance(1000);
  expect(game.LoadingScreen.loadingInterruptionFinished.value).toBe(true);
  expect(game.User.getTrackingId()).not.toBe('');
});
