import { afterEach, expect, test, vi } from 'vitest';
import { type Game, startGame } from '../../../testing/startGame.ts';

afterEach(() => void vi.unstubAllEnvs());

/** What the player does on a day. */
const deeds: Record<string, (game: Game) => unknown> = {
  solve({ DailyChallengeController, DailyChallengeContent }) {
    for (const word of DailyChallengeContent.puzzle.peek().answerWords) DailyChallengeController.addFoundWord(word);
    DailyChallengeController.puzzleComplete();
  },
  /** Finds the first word. */
  begin({ DailyChallengeController, DailyChallengeContent }) {
    DailyChallengeController.openDailyChallenge({ viaLoading: false });
    DailyChallengeController.addFoundWord(DailyChallengeContent.puzzle.peek().answerWords[0] ?? '');
  },
  /** Comes to the challenge's page, which tells the news of the streak. */
  async look({ DCLandingState, navigation, ScreenTransition, time }) {
    navigation.replaceAll(ScreenTransition.dailyChallengeLandingScreenRoute());
    const page = new DCLandingState();
    await time.advance(5000);
    page.dispose();
  },
  restore: ({ DCStreakLogic }) => DCStreakLogic.restoreStreak(),
};

/**
 * "2 solve, 3T23:59 look restore": when in December the game is started, and what the player does then. The last game goes on.
 * With `dc_streak` 0 there are milestones in place of the streak.
 */
async function live(
  diary: string,
  { dc_streak = 0, last, ...options }: { dc_streak?: 0 | 1; last?: Game } & Parameters<typeof startGame>[0] = {},
): Promise<Game> {
  let game = last;
  for (const entry of diary.split(', ')) {
    const [when = '', ...done] = entry.split(' ');
    const [day = '', hour = '10:00'] = when.split('T');
    game = await startGame({
      run: true,
      now: `2026-12-${day.padStart(2, '0')}T${hour}`,
      ...options,
      files: game?.files,
      server: game?.server ?? options.server,
      experiments: { daily_challenge: 1, dc_streak },
    });
    game.GameController.puzzleData.currentPuzzle = Math.max(game.GameController.puzzleData.currentPuzzle, 25);
    game.DailyChallengeController.checkAndUpdateDCState('start');
    for (const deed of done) await deeds[deed]?.(game);
    await game.GameController.saveData();
  }
  if (!game) throw new Error('An empty diary.');
  return game;
}

test.each([
  // Three days earn a shield, which saves the streak from one missed day, but not from two.
  ['2 solve, 3 solve, 4 solve', [3, true, 'shieldGained']],
  ['2 solve, 3 solve, 4 solve look, 6', [3, true, 'shieldUsed']],
  ['2 solve, 3 solve, 4 solve look, 6 look solve, 7', [4, false, undefined]],
  ['2 solve, 3 solve, 4 solve look, 6 look solve, 8', [4, false, 'restore']],
  ['2 solve, 3 solve, 4 solve look, 7', [3, true, 'restore']],
  // The offer holds until it is seen; unanswered it is turned down.
  ['2 solve, 4, 4', [1, false, 'restore']],
  ['2 solve, 4 look, 4', [0, false, undefined]],
  ['2 solve, 4 look restore restore, 4', [1, false, undefined]],
  ['2 solve, 4 look restore solve, 5 solve', [3, true, 'shieldGained']],
])('days in a row: %s', async (diary, state) => {
  const { DCStreakLogic, GameEconomy } = await live(diary, { dc_streak: 1 });
  expect([DCStreakLogic.streak.value, DCStreakLogic.userHasShield(), DCStreakLogic.getDueOverlay()]).toEqual(state);
  expect(GameEconomy.cash.value).toBe(diary.includes('restore') ? 0 : 200);
});

test("a new player's first challenge counts, though the streak's experiment has come during the same session", async () => {
  const game = await startGame({ run: true });
  await game.time.advance(65_000);
  game.GameController.puzzleData.currentPuzzle = 25;
  game.DailyChallengeController.checkAndUpdateDCState('mainPuzzleSolved');
  await deeds.solve?.(game);
  expect(game.DCStreakLogic.streak.value).toBe(1);
});

test.each([
  // The phone's clock was ahead, or the player came from the east.
  ['2 solve, 20 solve, 3', 'unsolved'],
  ['2 solve, 20 solve, 2', 'completed'],
  ['3, 2', 'unsolved'],
  ['3 solve, 2', 'completed'],
])('each day has one challenge, whatever the clock has shown: %s', async (diary, state) => {
  expect((await live(diary)).DailyChallengeController.currentDCState.value).toBe(state);
});

test.each(['3 begin, 4, 3', '3 begin, 20, 3', '3 begin, 4 begin, 3', '3 begin, 4 begin, 3, 4'])(
  'what was found in a puzzle is there again when the clock comes back to its day: %s',
  async (diary) => {
    const { DailyChallengeController, DailyChallengeContent } = await live(diary);
    const { foundWords, currentDailyChallengeId: today } = DailyChallengeController.dcPuzzleData;
    expect(today).toBe(`2026120${diary.at(-1)}`);
    expect(Object.keys(foundWords)).toEqual([DailyChallengeContent.puzzle.peek().answerWords[0]]);
  },
);

test('the fifth solved day pays once, whenever it was claimed, and the next day begins a new bar', async () => {
  const solved = '2 solve, 3 solve, 5 solve, 6 solve, 8 solve';
  const balances = await Promise.all(
    [solved, `${solved}, 8, 8`].map(async (diary) => (await live(diary)).GameEconomy.cash.value),
  );
  expect(balances).toEqual([200, 350]);
});

/** From now on the servers answer so when they are asked for a file of this name. */
function serve({ server }: Game, name: string, text: string | undefined): void {
  const { fetch } = server;
  server.fetch = (request) =>
    request.url.endsWith(name)
      ? Promise.resolve(new Response(text, { status: text ? 200 : 404 }))
      : fetch.call(server, request);
}

test.each([
  ['quotes.json', '[{"q":'],
  ['quotes.json', undefined],
  ['dc_puzzles.json', undefined],
])('a puzzle that was begun stays when %s holds %s', async (file, text) => {
  const first = await live('2');
  const { puzzle } = first.DailyChallengeContent;
  const [word = ''] = puzzle.value.answerWords;
  first.DailyChallengeController.addFoundWord(word);
  await first.GameController.saveData();
  serve(first, file, text);
  const next = await live('2', { last: first });
  expect(next.DailyChallengeContent.puzzle.value).toEqual(puzzle.value);
  expect(next.DailyChallengeController.getTotalFoundWords()).toBe(1);
});

test("while a new day's content is on its way, the last day's puzzle can't be opened", async () => {
  const first = await live('2', { dc_streak: 1 });
  const { server } = first;
  const { fetch } = server;
  let arrive = () => {};
  const arrival = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  server.fetch = async (request) => {
    if (request.url.endsWith('quotes.json')) await arrival;
    return fetch.call(server, request);
  };
  const { DailyChallengeController, DCStreakLogic, navigation, time } = await live('3', { dc_streak: 1, last: first });
  const open = () => {
    DailyChallengeController.openDailyChallenge({ viaLoading: false });
    return navigation.current()?.name;
  };
  expect([open(), DCStreakLogic.isValidDCStreakExperiment()]).toEqual(['/LoadingScreen', true]);
  arrive();
  await time.advance(0);
  expect([open(), DailyChallengeController.getDateIdForToday()]).toEqual(['/DailyChallengeScreen', '20261203']);
});

test('a day without a quote has the built-in one, which fits its puzzle', async () => {
  const empty = await startGame();
  serve(empty, 'quotes.json', '{}');
  const { DailyChallengeContent, DailyChallengeController } = await live('2', { last: empty });
  const { answerWords, quoteUIList, dlPos } = DailyChallengeContent.puzzle.value;
  expect(answerWords).toEqual(['SECRET', 'ENJOY', 'FOUND', 'LESS', 'MORE']);
  expect(quoteUIList.flatMap(({ answer = [] }) => answer)).toEqual(['SECRET', 'FOUND', 'MORE', 'ENJOY', 'LESS']);
  expect(dlPos).toHaveLength(12);
  expect(DailyChallengeController.currentDCState.value).toBe('unsolved');
});

test('each quote is told to the servers with its day, in the order of the days', async () => {
  vi.stubEnv('TZ', 'Europe/Berlin');
  const game = await live('2');
  const { quotesCollected } = game.DailyChallengeController.dcPuzzleData;
  for (const [quote, day] of [
    [12, '20240615'],
    [3, '20240616'],
    [7, '20240617'],
  ] as const)
    quotesCollected.set(quote, day);
  await game.GameController.saveData();
  const { DailyChallengeController } = await live('2', { last: game });
  expect(DailyChallengeController.getDailyChallengeObjToSync().dcq).toBe('12:896;3:897;7:898');
});

test('a damaged field of the record costs no other', async () => {
  const game = await live('2 solve');
  const path = '/flutter-WordSearchData.json';
  const saved = JSON.parse(game.files.readText(path) ?? '');
  saved.dc.fw = 'odd';
  delete saved.dc.bwf;
  game.files.save(path, { data: JSON.stringify(saved), modified: 0 });
  const { dcPuzzleData } = (await live('2', { last: game })).DailyChallengeController;
  expect(dcPuzzleData).toMatchObject({ foundWords: {}, bonusWordsFound: [], currentDCState: 'completed' });
  expect(dcPuzzleData.quotesCollected.size).toBe(1);
});

test('a new day begins in a game that is still open', async () => {
  const { DailyChallengeController, time } = await live('2T23:58 solve');
  expect(DailyChallengeController.getTimeTillNextDailyChallenge()).toBe(120);
  await time.advance(181_000);
  expect(DailyChallengeController.currentDCState.value).toBe('unsolved');
  expect(DailyChallengeController.getTotalFoundWords()).toBe(0);
  // Its page doesn't celebrate the last day's quote.
  expect(DailyChallengeController.shouldShowProgressAnimation.value).toBe(false);
});

test('days that are solved in turns on two devices make one streak, without a main puzzle and without an offer', async () => {
  // The app knows of the login, too.
  const preferences = { 'host.isLoggedIn': 'true' };
  const begin = async (day: number, last?: Game, server?: Game['server']) => {
    const game = await live(`${day}`, { dc_streak: 1, last, server, preferences });
    if (!last) game.logIn();
    game.host.comeBack();
    // The player is still on the way to the challenge's page.
    await game.time.advance(last ? 2000 : 130_000);
    return game;
  };
  let phone = await begin(1);
  let tablet = await begin(1, undefined, phone.server);
  for (let day = 2; day <= 7; day++) {
    [phone, tablet] = [tablet, await begin(day, phone)];
    expect([day, tablet.DCStreakLogic.getDueOverlay()]).toEqual([day, undefined]);
    deeds.solve?.(tablet);
    await tablet.time.advance(130_000);
  }
  const other = await begin(7, phone);
  await other.time.advance(20_000);
  expect([tablet, other].map(({ DCStreakLogic }) => DCStreakLogic.streak.value)).toEqual([6, 6]);
});

test('a challenge that is solved just before the device is put away keeps the streak on the other one', async () => {
  const options = { dc_streak: 1, preferences: { 'host.isLoggedIn': 'true' } } as const;
  const begin = async (diary: string, more: { last?: Game; server?: Game['server'] }) => {
    const game = await live(diary, { ...options, ...more });
    if (!more.last) game.logIn();
    game.host.comeBack();
    await game.time.advance(130_000);
    return game;
  };
  const phone = await begin('2 solve', {});
  const tablet = await begin('2', { server: phone.server });
  const evening = await begin('3T20:00', { last: tablet });
  // Something else is on its way to the servers, and takes its time.
  let arrive = () => {};
  phone.server.delay('game/sg', new Promise<void>((resolve) => (arrive = resolve)));
  evening.GameEconomy.addCash(5, 'test');
  evening.GameSync.syncToServer(true);
  await evening.time.advance(0);
  deeds.solve?.(evening);
  arrive();
  await evening.time.advance(500);
  const next = await begin('4', { last: phone });
  expect([next.DCStreakLogic.streak.value, next.DCStreakLogic.getDueOverlay()]).toEqual([2, undefined]);
  // Where the servers are, it may be another day.
  expect(next.server.calls.findLast(({ action }) => action === 'sg')?.data.dcd).toBe(1798);
});

test('a challenge that is solved without a network is told to the servers as soon as there is one again', async () => {
  const game = await live('2', { dc_streak: 1, preferences: { 'host.isLoggedIn': 'true' } });
  const { server, time } = game;
  game.logIn();
  game.host.comeBack();
  await time.advance(130_000);
  const { fetch } = server;
  server.fetch = () => Promise.reject(new TypeError('Failed to fetch'));
  await time.advance(90_000);
  deeds.solve?.(game);
  await time.advance(1000);
  server.fetch = fetch;
  await time.advance(15_000);
  expect(server.calls.findLast(({ action }) => action === 'sg')?.data.ldc).toBe('20261202');
});

test('streak and quotes go on after a login on another device, and what is solved there was not missed here', async () => {
  const settle = async (game: Game) => {
    game.logIn();
    game.host.comeBack();
    await game.time.advance(130_000);
  };
  const first = await live('2 solve, 3 solve', { dc_streak: 1 });
  await settle(first);
  const { server, time } = first;
  const experiments = { daily_challenge: 1, dc_streak: 1 };
  const second = await startGame({ run: true, now: time.epoch(), server, experiments });
  await settle(second);
  expect(second.DCStreakLogic.streak.value).toBe(2);

  const tablet = await live('4 solve', { dc_streak: 1, last: second });
  tablet.GameController.puzzleData.currentPuzzle++;
  await settle(tablet);
  const sameDay = await live('4T20:00', { dc_streak: 1, last: first });
  await settle(sameDay);
  expect(sameDay.DailyChallengeController.isDailyChallengeCompletedForToday()).toBe(true);
  const begun = await live('4T20:00 begin', { dc_streak: 1, last: first });
  await settle(begun);
  expect(begun.DailyChallengeController.isDailyChallengeCompletedForToday()).toBe(true);
  // Its puzzle is still on the screen.
  deeds.solve?.(begun);
  expect(begun.DCStreakLogic.streak.value).toBe(3);
  const phone = await live('5', { dc_streak: 1, last: first });
  await settle(phone);
  expect([phone.DCStreakLogic.streak.value, phone.DCStreakLogic.getDueOverlay()]).toEqual([3, undefined]);
  const dates = [...phone.DailyChallengeController.dcPuzzleData.quotesCollected.values()];
  expect(dates).toEqual(['20261202', '20261203', '20261204']);
});
