import { afterEach, expect, test, vi } from 'vitest';
import { pageOf } from './game/screens.ts';
import { outroParameters } from './testing/content.ts';
import { type Game, startGame } from './testing/startGame.ts';

afterEach(() => void vi.unstubAllEnvs());

/** The words of the rows that the game has queued since it started. */
async function rowsOf(game: Game, order: string): Promise<string[][]> {
  const rows = await game.leaveAndGetRows();
  return rows.map((row) => row.split(':').slice(1)).filter((words) => words.slice(0, 2).includes(order));
}

test('a player who installs on the first of January has a first day', async () => {
  const game = await startGame({ run: true, now: '2026-01-01T09:29' });
  expect(game.GameController.puzzleData).toMatchObject({ sessionNum: 1, lastLogin: 0, consecutiveLogin: 1 });
  expect(game.GameController.shouldSendMorningNotifTodayForIOS.value).toBe(true);
  expect(game.gifts.checkShouldGrantNotifHint()).toBe(false);
  expect((await rowsOf(game, 'dau'))[0]?.slice(0, 7)).toEqual(['dau', '200', '1_1_1', 'false', 'false', '1', 'false']);
});

test('each start of a day is one more session, and each new day begins with the first', async () => {
  const day = async (now: string, files?: Game['files']) => (await startGame({ run: true, now, files })).files;
  let files = await day('2026-12-30T10:00');
  files = await day('2026-12-30T12:00', files);
  files = await day('2026-12-30T18:00', files);
  const game = await startGame({ run: true, now: '2026-12-31T09:30', files });
  expect(game.GameController.puzzleData).toMatchObject({
    sessionNum: 1,
    lastLogin: 364,
    prevDay: 363,
    consecutiveLogin: 2,
  });
  expect(game.GameController.shouldSendMorningNotifTodayForIOS.value).toBe(false);
  const [row] = await rowsOf(game, 'session_start');
  expect(row?.slice(2, 4)).toEqual(['2026-12-31', '09-30-00']);
});

test.each([
  ['2026-05-09', '2026-05-10', false],
  ['2026-05-08', '2026-05-10', true],
  ['2026-12-31', '2027-01-01', false],
  ['2026-12-20', '2027-01-02', true],
])('a player of %s who comes back on %s is greeted with a letter: %s', async (before, now, isGreeted) => {
  const { files } = await startGame({ run: true, now: `${before}T20:00` });
  const { gifts } = await startGame({ run: true, now: `${now}T08:00`, files });
  expect(gifts.checkShouldGrantNotifHint()).toBe(isGreeted);
  expect(gifts.checkShouldGrantNotifHint()).toBe(false);
});

test('a flight west that brings the day before again costs no day in a row', async () => {
  vi.stubEnv('TZ', 'Asia/Tokyo');
  const first = await startGame({ run: true, now: '2026-05-09T09:00' });
  const second = await startGame({ run: true, now: '2026-05-10T09:00', files: first.files });
  vi.stubEnv('TZ', 'America/Los_Angeles');
  const seen = [second.GameController.puzzleData.consecutiveLogin];
  let { files } = second;
  for (const now of ['2026-05-09T20:00', '2026-05-10T09:00', '2026-05-11T09:00']) {
    const game = await startGame({ run: true, now, files });
    seen.push(game.GameController.puzzleData.consecutiveLogin);
    files = game.files;
  }
  expect(seen).toEqual([2, 2, 2, 3]);
});

test('a game that lives over midnight then shows the landing page at once', async () => {
  const game = await startGame({ run: true, now: '2026-05-10T23:59' });
  game.host.comeBack();
  game.navigation.replaceAll({ name: '/GameScreen', view: 'GameScreen' });
  await game.time.advance(61_000);
  expect(game.CustomRouteObserver.screenName.value).toBe('/LandingPageRevamp');
  expect(game.GameController.puzzleData.consecutiveLogin).toBe(2);
});

test('whoever plays at midnight goes on, and meets the new day after the puzzle', async () => {
  const game = await startGame({ run: true, now: '2026-05-10T23:59' });
  const { CustomRouteObserver, frame, GameController, navigation, time, Util } = game;
  game.host.comeBack();
  navigation.replaceAll({ name: '/GameScreen', view: 'GameScreen' });
  for (let i = 0; i < 5; i++) {
    await time.advance(30_000);
    frame.lastTouch.value = Util.getCurrentTimestamp() * 1000;
  }
  expect(CustomRouteObserver.screenName.value).toBe('/GameScreen');
  new game.OutroScreenState(outroParameters).travelOn();
  await time.advance(0);
  expect(CustomRouteObserver.screenName.value).toBe('/LandingPageRevamp');
  expect(GameController.puzzleData.consecutiveLogin).toBe(2);
});

test("whoever still touches yesterday's challenge after midnight comes to the new day", async () => {
  const game = await startGame({ run: true, now: '2026-05-10T23:59' });
  const { CustomRouteObserver, DailyChallengeController, frame, navigation, time } = game;
  game.host.comeBack();
  navigation.replaceAll({ name: '/DailyPuzzleLandingScreen', view: 'DailyChallengeLandingScreen' });
  await time.advance(50_000);
  frame.lastTouch.value = time.epoch();
  await time.advance(15_000);
  expect(CustomRouteObserver.screenName.value).toBe('/DailyPuzzleLandingScreen');
  DailyChallengeController.openDailyChallenge({ viaLoading: false });
  await time.advance(0);
  expect(CustomRouteObserver.screenName.value).toBe('/LandingPageRevamp');
});

test('an application keeps its place at midnight, and the day begins when it closes', async () => {
  const game = await startGame({ run: true, now: '2026-05-10T23:59' });
  const { BasePopup, GameController, navigation, time, Util } = game;
  game.host.comeBack();
  navigation.setViews({ StoreView: async () => ({ StoreView: () => null }) });
  navigation.replaceAll(pageOf('/GameScreen'));
  game.host.send({ route: 'store', action: 'showStoreScreen', data: '{}' });
  await expect.poll(() => time.advance(1000).then(Util.isAppRunning)).toBe(true);
  const { puzzleTime } = GameController.puzzleData;
  await time.advance(125_000);
  expect([navigation.current()?.view, BasePopup.openPopups.value]).toEqual(['StoreView', []]);
  expect(GameController.puzzleData).toMatchObject({ consecutiveLogin: 1, puzzleTime });
  Util.closeApp();
  await time.advance(0);
  expect([navigation.current()?.view, GameController.puzzleData.consecutiveLogin]).toEqual(['LandingPageRevamp', 2]);
});

test.each(['/RiverRaceScreen', '/LeaderboardScreen', '/StoreScreen'] as const)(
  'at midnight nobody is taken away from the %s',
  async (name) => {
    const game = await startGame({ run: true, now: '2026-05-10T23:59' });
    const { CustomRouteObserver, GameController, navigation, time } = game;
    game.host.comeBack();
    navigation.replaceAll(pageOf(name));
    await time.advance(125_000);
    expect(CustomRouteObserver.screenName.value).toBe(name);
    navigation.replaceAll({ name: '/LandingPageRevamp', view: 'LandingPageRevamp' });
    await time.advance(0);
    expect(GameController.puzzleData.consecutiveLogin).toBe(2);
  },
);
