import { expect, test, vi } from 'vitest';
import type { TestDisk } from '../../../../platform/testing/disk.ts';
import { outroParameters, tiny } from '../../../testing/content.ts';
import { type Game, startGame } from '../../../testing/startGame.ts';

vi.mock('../../../core/experiments/ExperimentManager.ts', { spy: true });

/** A journey through three countries, of 10, 20 and 30 levels. */
async function start(files?: TestDisk): Promise<Game> {
  const game = await startGame({ files });
  const { GameContent, GameController, LLPCountryData } = game;
  GameController.init();
  game.CustomRouteObserver.init();
  const countries = [10, 20, 30].map((pc, i) => ({
    i: i + 1,
    cc: 'IT',
    c: 'Italy',
    pc,
    co: [10, 30, 60][i],
    bc: 'OR',
  }));
  LLPCountryData.markDataLoaded(JSON.stringify(countries));
  GameContent.markDataLoaded(JSON.stringify(Array.from({ length: 60 }, (_, i) => ({ ...tiny, i: i + 1 }))));
  return game;
}

/** Solves a level. */
async function finish(level: number): Promise<Game> {
  const game = await start();
  const { GameController, completion } = game;
  GameController.puzzleData.currentPuzzle = level;
  GameController.loadPuzzle();
  GameController.updateCurrentLevelShown();
  GameController.puzzleData.foundWords = { TO: '1', ON: '1' };
  GameController.puzzleData.currentLevelWisdomScore = 7;
  completion.completePuzzle();
  return game;
}

/** What the player has: wisdom and coins. */
const purse = ({ GameController, GameEconomy }: Game) => [
  GameController.puzzleData.wisdomScore,
  GameEconomy.cash.peek(),
];

/** Solves a level and arrives in its outro. */
async function solve(level: number, given: Partial<typeof outroParameters> = {}) {
  const game = await finish(level);
  const { navigation } = game;
  const open = () => {
    navigation.replaceAll({ name: '/OutroScreen', view: 'OutroScreen' });
    return new game.OutroScreenState({ ...outroParameters, ...given });
  };
  return {
    ...game,
    outro: open(),
    comeBackFrom(route: string) {
      navigation.replaceAll({ name: route, view: 'OutroScreen' });
      return open();
    },
    page: () => navigation.current()?.name,
  };
}

test('the way on comes when everything has been shown', async () => {
  const moments = [
    { level: 14, isInStampVariant: false, ms: 2532 },
    { level: 30, isInStampVariant: false, ms: 5482 },
    { level: 30, isInStampVariant: true, ms: 5517 },
  ];
  for (const { level, isInStampVariant, ms } of moments) {
    const { outro, time } = await solve(level, { isInStampVariant });
    await time.advance(ms);
    expect(outro.buttons.nextScale()).toBe(0);
    await time.advance(20);
    expect(outro.buttons.nextScale()).toBeGreaterThan(0);
  }
});

test('a solved level leads on to the next puzzle, however often the button is tapped', async () => {
  const { outro, time, navigation, page, ScreenTransition, GameController } = await solve(14);
  await time.advance(2600);
  expect(navigation.back()).toBe(true);
  expect(ScreenTransition.outroScreenRouteWithOldParams().name).toBe('/OutroScreen');
  outro.goOn();
  outro.goOn();
  await time.advance(249);
  expect([page(), navigation.stack().length]).toEqual(['/OutroScreen', 1]);
  await time.advance(1);
  expect([page(), navigation.stack().length]).toEqual(['/GameScreen', 1]);
  expect(GameController.levelsCompletedInCurrentCountry.peek()).toBe(4);
  // There is no way back to an outro that is over.
  expect(ScreenTransition.outroScreenRouteWithOldParams().name).toBe('/LandingPageRevamp');
});

test('a solved puzzle pays its rewards once, whoever comes back to its outro', async () => {
  const { outro, comeBackFrom, ...game } = await solve(10);
  expect(purse(game)).toEqual([7, 50]);
  const texts = ({ puzzle }: typeof outro) => [puzzle.praise, puzzle.callToAction, puzzle.countryName];
  for (const route of ['/LeaderboardScreen', '/RiverRaceScreen', '/GameScreen']) {
    const again = comeBackFrom(route);
    expect([purse(game), texts(again)]).toEqual([
      [7, 50],
      ['Country Complete!', 'Collect', 'ITALY'],
    ]);
    again.dispose();
  }
  const next = await start(game.files);
  next.opening.open();
  expect(purse(next)).toEqual([7, 50]);
});

test('the outro pays, not the puzzle, and where the game was closed between them, its next start', async () => {
  const game = await finish(10);
  expect(purse(game)).toEqual([0, 0]);
  const next = await start(game.files);
  next.opening.open();
  expect(purse(next)).toEqual([7, 50]);
  const last = await start(next.files);
  last.opening.open();
  expect(purse(last)).toEqual([7, 50]);
});

test('two devices get the coins of a country once, whichever hears of the other before its outro', async () => {
  const first = await finish(10);
  const takeOver = { g: JSON.stringify({ pc: 11, mpp: first.GameSyncSpecific.getMPPData() }) };
  const second = await start();
  second.GameSyncSpecific.handleGameSyncResponse(true, takeOver);
  second.opening.open();
  expect(purse(second)).toEqual([7, 0]);

  const late = await finish(10);
  late.GameSyncSpecific.handleGameSyncResponse(true, takeOver);
  new late.OutroScreenState(outroParameters);
  expect(purse(late)).toEqual([7, 0]);
});

test('after a visit to an event everything stands as it did, and the way on is there at once', async () => {
  const { outro, comeBackFrom, time, sounds } = await solve(14);
  await time.advance(4000);
  outro.dispose();
  const before = sounds.played.length;
  const again = comeBackFrom('/LeaderboardScreen');
  expect([again.entry.tree.value, again.entry.wisdom.value, again.levels()]).toEqual([1, 1, 4]);
  await time.advance(300);
  expect(again.buttons.nextScale()).toBe(0);
  await time.advance(660);
  expect(again.buttons.nextScale()).toBe(1);
  expect(sounds.played).toHaveLength(before);
});

test('the end of a country leads into the next one, and the last one to the end of the journey', async () => {
  const { outro, time, page } = await solve(30);
  outro.goOn();
  await time.advance(250);
  expect(outro.interlude.value).toBe('country');
  await time.advance(3999);
  expect(page()).toBe('/OutroScreen');
  await time.advance(1);
  expect(page()).toBe('/GameScreen');

  const last = await solve(60);
  last.outro.goOn();
  await last.time.advance(250);
  expect(last.page()).toBe('/EocScreen');
});

test('near the end of a country the outro tells what it brings, unless a tutorial speaks', async () => {
  for (const tutorial of ['NONE', 'LEADERBOARD'] as const) {
    const { outro, time, FtueController, ExperimentManager } = await solve(58);
    vi.mocked(ExperimentManager.getChosenVariant).mockReturnValue(1);
    FtueController.ftueToBeShown.value = tutorial;
    await time.advance(4000);
    expect(outro.rewardInfo.value).toBe(tutorial === 'NONE' ? 1 : 0);
  }
});

test('the way on comes back when no video can be had', async () => {
  const { outro, time } = await solve(14, { shouldShowW2eOutro: true });
  await time.advance(4000);
  await outro.offer.take();
  await time.advance(1000);
  expect([outro.buttons.nextScale(), outro.buttons.offerScale(), outro.offer.isOpen.value]).toEqual([1, 1, true]);
});

test('a stamp with a tutorial is shown first, and however that ends, the way on comes', async () => {
  const { outro, time, FtueController } = await solve(10, { isInStampVariant: true, stampCollectedCountryCode: 'IT' });
  FtueController.ftueToBeShown.value = 'STAMP_COLLECTION';
  FtueController.showFtueOnScreen.value = true;
  await time.advance(7000);
  expect(outro.buttons.nextScale()).toBe(0);
  FtueController.showFtueOnScreen.value = false;
  await time.advance(700);
  expect(outro.buttons.nextScale()).toBe(1);
});
