import { expect, test } from 'vitest';
import { type Game, startGame } from '../../../testing/startGame.ts';
import { cellsFrom } from '../../../widgets/letters/LetterMatrix.ts';
import { startWithAdverts } from '../../adverts/testing/startWithAdverts.ts';

const now = '2026-12-04T10:00';

/** Opens the puzzle of the day, or comes back to it. Without content it is the built-in one. */
async function open<G extends Game>(game: G) {
  const { DailyChallengeContent, DailyChallengeController, CustomRouteObserver, GameEconomy, navigation } = game;
  game.GameController.init();
  GameEconomy.cash.value = 1000;
  const record = DailyChallengeController.dcPuzzleData;
  Object.assign(record, { currentDailyChallengeId: '20261204', isDCAnswerBlockFtueShown: true });
  DailyChallengeContent.loadPuzzle('20261204');
  CustomRouteObserver.init();
  navigation.replaceAll({ name: '/DailyChallengeScreen', view: 'DailyChallengeScreen' });
  const screen = new game.DailyChallengeScreenState();
  await game.time.advance(600);

  const { puzzle } = screen.board;
  function swipe(word: string): void {
    const start = DailyChallengeContent.puzzle.peek().awPosList[word] ?? 0;
    const ways = [1, 2, 3, 4, 5, 6, 7, 8].map((direction) => cellsFrom(puzzle, start, direction, word.length));
    const cells = ways.find((way) => way && screen.board.letters.wordOf(way) === word) ?? [];
    game.outcomes.settle(screen.board, { cells, direction: 1, speed: '1.0', summary: '' });
  }
  return { ...game, screen, record, swipe, page: () => navigation.current()?.name };
}

test("found words, hints and the grid's turn outlast a restart, also one in the middle of a hint", async () => {
  const { screen, swipe, record, HintLogic, files, time } = await open(await startGame({ now }));
  screen.passage.rotateGrid(screen.board);
  await time.advance(1300);
  swipe('ENJOY');
  HintLogic.burstHintAction(screen.board.hints);
  await time.advance(100);
  screen.dispose();
  expect(record.foundWordsLinesData).toMatchObject([{ start: 6, end: 30, cells: [6, 12, 18, 24, 30] }]);

  const next = await open(await startGame({ now, files }));
  expect([next.record, next.screen.board.halfTurn.isTurned()]).toMatchObject([record, true]);
  const { letters, puzzle } = next.screen.board;
  expect(puzzle.hints.getHintedWords().map(({ word }) => word)).toEqual(['SECRET', 'FOUND', 'LESS']);
  expect(letters.marks.value.size).toBe(3);
  next.HintLogic.burstHintAction(next.screen.board.hints);
  expect(next.GameEconomy.cash.value).toBe(1000);
});

test('the last answer counts at once and leads to the landing page, whatever the player presses', async () => {
  const { screen, swipe, record, time, page, navigation, leaveAndGetRows } = await open(
    await startGame({ now, run: true, experiments: { daily_challenge: 1 } }),
  );
  record.puzzleTime = 87;
  const { answers } = screen.board.puzzle;
  for (const word of answers.slice(1)) swipe(word);
  expect(record.currentDCState).not.toBe('completed');
  swipe(answers[0]);
  expect([record.currentDCState, ...record.quotesCollected]).toEqual(['completed', [4, '20261204']]);
  await time.advance(900);
  navigation.back();
  await time.advance(1000);
  expect([page(), screen.isTouchable.value]).toEqual(['/DailyChallengeScreen', false]);
  await time.advance(100);
  expect(page()).toBe('/DailyPuzzleLandingScreen');
  expect(`${await leaveAndGetRows()}`).toContain('daily_challenge:4:20261204:clear::87_0');
});

test.each(['watched', 'refused'] as const)(
  'an advert after the puzzle that is %s leads to the landing page',
  async (outcome) => {
    const game = await startWithAdverts({ now, experiments: { daily_challenge: 2 } });
    const { swipe, screen, record, page, host, time, getCalls, goTo } = await open(game);
    // After the first quote ever there is none.
    record.quotesCollected.set(1, '20261201');
    host.next('advert', outcome);
    screen.board.puzzle.answers.map(swipe);
    await time.advance(2100);
    expect([getCalls('showAnyITPlacementAvailable').length, page()]).toEqual([1, '/DailyPuzzleLandingScreen']);
    screen.dispose();

    await goTo('/HomeScreen');
    host.send({ route: 'mediation', action: 'flutterNativeCall', method: 'interstitialAdDismiss' });
    await time.advance(100);
    expect(page()).toBe('/HomeScreen');
  },
);

test('Back leads to the landing page', async () => {
  const { navigation, time, page } = await open(await startGame({ now }));
  navigation.back();
  await time.advance(250);
  expect(page()).toBe('/DailyPuzzleLandingScreen');
});

test('the wind of a booster blows by itself, once and for free', async () => {
  const { GameEconomy, screen, record, time } = await open(await startGame({ now }));
  GameEconomy.addBoosterHintTime('wind', 600, 'test');
  screen.greet();
  await time.advance(3000);
  expect([record.windHintDummyLetterPos.length, GameEconomy.cash.value]).toEqual([12, 1000]);
  screen.greet();
  await time.advance(465);
  expect(screen.isTouchable.value).toBe(true);
});
