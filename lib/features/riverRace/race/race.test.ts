import { expect, test } from 'vitest';
import { outroParameters } from '../../../testing/content.ts';
import { onTwoDevices } from '../../../testing/onTwoDevices.ts';
import { type Game, startGame } from '../../../testing/startGame.ts';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;
/** A Tuesday, on which a race has begun that ends with Friday. Each player has one day for it. */
const START = Date.UTC(2026, 2, 3, 12);

/** A player who has solved 58 puzzles, ten of them yesterday. */
async function play(options: Parameters<typeof startGame>[0] = {}): Promise<Game> {
  const game = await startGame({ run: true, now: START, ...options });
  if (!options.files) {
    game.GameController.puzzleData.currentPuzzle = 59;
    game.race.state.puzzleClearsInLast8Days = [-1, -1, -1, -1, -1, -1, -1, 10];
  }
  game.server.configs.experiments.river_race = 1;
  game.host.comeBack();
  await game.time.advance(25_000);
  return game;
}

/** The app was killed, and is started again. */
const restart = ({ files, server, time }: Game, now = time.epoch()) => play({ files, server, now });

async function solve({ completion, navigation, time }: Game, puzzles = 1): Promise<void> {
  for (let i = 0; i < puzzles; i++) {
    completion.completePuzzle();
    navigation.replaceAll({ name: '/OutroScreen', view: 'OutroScreen' });
    await time.advance(0);
  }
}

const dataOf = ({ race }: Game) => race.riverRaceEventObj.leaderboardData;
const scoreIn = ({ race }: Game) => race.riverRaceEventObj.getMyScore();

test('the 60th puzzle opens the race, whose schedule brings the player to the finish, also over a restart', async () => {
  const first = await play();
  await solve(first);
  expect(dataOf(first)).toMatchObject({ eventStartedOnClient: true, groupId: 'rr1', lbUsersMap: { size: 5 } });
  expect(first.RiverRace.canShowEventStartPopup()).toBe(true);
  expect(first.race.state.userBoatSequence[0]).toBe(dataOf(first).userIdAtEventStart);

  await solve(first, 15);
  expect(scoreIn(first)).toBe(60);
  // Another call may have come first. Nobody has told this player yet what the wheels are for.
  expect(first.RiverRace.canShowEventStartPopup()).toBe(true);
  Object.assign(first.race.state, { lastSeasonIdPlayed: 'WN2025', showSeasonStartPopup: false });
  expect(first.RiverRace.canShowEventStartPopup()).toBe(false);
  const game = await restart(first, START + HOUR);
  expect(game.race.riverRaceEventObj.getTimeLeftForEventEnd()).toBe(23 * 3600);
  await solve(game);
  expect(scoreIn(game)).toBe(63);
  await solve(game, 5);
  expect([scoreIn(game), game.RiverRace.getEventStatusTracking()]).toEqual([75, 'completed']);
});

test.each([
  ['that a player gets', 59],
  ['of a season', 60],
])("the call to the first race %s has the season's best frame, before any other is fetched", async (_, level) => {
  const game = await startGame({ run: true, now: START });
  game.GameController.puzzleData.currentPuzzle = level;
  game.host.comeBack();
  await game.time.advance(25_000);
  const areThere = () => ['SP_1.png', 'SP_20.png'].map(game.QVDownloadManager.isFileDownloaded);
  expect(areThere()).toEqual([false, level === 60]);
  await solve(game);
  expect(game.RiverRace.canShowEventStartPopup()).toBe(true);
  expect(areThere()).toEqual([false, true]);
});

/** The player is the first at the finish. The results are there, and nobody has seen them. */
async function win(): Promise<Game> {
  const game = await play();
  await solve(game, 21);
  return game;
}

const wonBy = ({ FramesLogic, GameEconomy }: Game) => ({
  coins: GameEconomy.cash.value,
  tokens: FramesLogic.state.currentSeasonFrameTokensCollected,
});

test('a race pays once, whoever asks for it, and then makes room for the next one', async () => {
  const first = await win();
  const before = wonBy(first);
  expect(first.RiverRace.canForceShowRiverRaceScreen(false)).toBe(true);
  first.race.grantEventReward();
  first.race.checkAndMarkResultsAfterFinalRefresh();
  first.race.grantEventReward();
  const after = { coins: before.coins + 150, tokens: 30 };
  expect(wonBy(first)).toEqual(after);
  // The race goes on for the others. What the servers tell of it doesn't change what the player is shown to have won.
  await first.time.advance(130_000);
  expect(first.race.getEventReward()).toBe(150);

  const game = await restart(first, START + 5 * DAY);
  expect(dataOf(game)).toMatchObject({ dataExpired: false, eventRewardClaimed: false, leaderboardId: '' });
  // The more puzzles a player solves in a day, the fewer wheels each brings.
  await solve(game, 41);
  game.race.grantEventReward();
  expect(wonBy(game)).toEqual({ coins: before.coins + 300, tokens: 60 });
});

test('a winner sees the race when nothing else lies over the outro any more', async () => {
  const { CustomRouteObserver, navigation, OutroScreenState, time, Util } = await win();
  navigation.setViews({ StoreView: async () => ({ StoreView: () => null }) });
  new OutroScreenState({ ...outroParameters, shouldShowRiverRaceUI: true });
  Util.runApp({ view: 'StoreView' });
  await time.advance(10_000);
  expect(CustomRouteObserver.screenName.value).toBe('/OutroScreen');
  Util.closeApp();
  await time.advance(200);
  expect(CustomRouteObserver.screenName.value).toBe('/RiverRaceScreen');
});

test('another device brings the frames along that the player has won', async () => {
  const first = await win();
  first.logIn();
  await first.time.advance(70_000);
  const second = await play({ server: first.server, now: first.time.epoch() });
  second.GameController.puzzleData.currentPuzzle = 1;
  second.logIn();
  await second.time.advance(70_000);
  expect(second.FramesLogic.state.currentSeasonFrameTokensCollected).toBe(30);
  expect(second.RiverRace.getLastSeasonIdPlayed()).toBe('SP2026');
});

test('a race that was won on two devices pays its coins on one of them, and its tokens on both', async () => {
  const devices = await onTwoDevices(play);
  const prizes = [];
  for (const game of devices) {
    game.GameController.puzzleData.currentPuzzle = 59;
    await solve(game, 41);
    const before = wonBy(game);
    game.race.grantEventReward();
    await game.time.advance(0);
    const after = wonBy(game);
    prizes.push({ coins: after.coins - before.coins, tokens: after.tokens - before.tokens });
  }
  expect(prizes).toEqual([
    { coins: 150, tokens: 30 },
    { coins: 0, tokens: 30 },
  ]);
});

test('… and keeps the coins of one when both collect at the same moment', async () => {
  const devices = await onTwoDevices(play);
  for (const game of devices) {
    game.GameController.puzzleData.currentPuzzle = 59;
    await solve(game, 41);
  }
  const coins = () => devices.map((game) => wonBy(game).coins);
  const after = coins().map((count) => count + 150);
  for (const { race } of devices) race.grantEventReward();
  expect(coins()).toEqual(after);
  for (const { GameSync, time } of [...devices, ...devices]) {
    GameSync.syncToServer(true);
    await time.advance(20_000);
  }
  expect(coins()).toEqual(after);
});

test('a prize that a full phone has lost is paid after the next start, though others still race', async () => {
  const first = await win();
  await first.GameController.saveData();
  const before = wonBy(first);
  first.files.isFull = true;
  first.race.grantEventReward();
  // The race asks how the others are doing.
  await first.time.advance(130_000);
  first.files.isFull = false;
  const game = await restart(first);
  await game.time.advance(60_000);
  expect(wonBy(game)).toEqual(before);
  game.race.grantEventReward();
  expect(wonBy(game)).toEqual({ coins: before.coins + 150, tokens: 30 });
});

test('what nobody has collected for days is paid with the popup that tells of it, however that is closed', async () => {
  const first = await win();
  const before = wonBy(first);
  const killed = await restart(first, START + 11 * DAY);
  killed.RiverRace.showEndPopup();
  await killed.time.advance(20_000);
  const game = await restart(killed);
  expect(game.RiverRace.shouldShowEndPopup()).toBe(true);
  game.RiverRace.showEndPopup();
  await game.time.advance(600);
  game.navigation.back();
  await game.time.advance(20_000);
  expect(dataOf(game).eventStartedOnClient).toBe(false);
  expect(wonBy(game)).toEqual({ coins: before.coins + 150, tokens: 30 });

  await solve(game, 41);
  game.race.grantEventReward();
  expect(wonBy(game)).toEqual({ coins: before.coins + 300, tokens: 60 });
});

test('a place that was reached without a network is paid days later, too', async () => {
  const first = await play();
  await solve(first);
  first.race.state.riverRaceV2Variant = 0;
  for (let i = 0; i < 9; i++) first.server.lose('leagues/refresh');
  await solve(first, 20);
  const before = wonBy(first).coins;
  const game = await restart(first, START + 5 * DAY);
  game.navigation.replaceAll(game.ScreenTransition.llpScreenRoute());
  await game.time.advance(20_000);
  expect(wonBy(game).coins).toBe(before + 150);
});

test('a race that the player never got to holds up no other', async () => {
  const first = await play();
  const { completion, navigation, ScreenTransition, server, time } = first;
  let arrive = () => {};
  server.delay('leagues/fetch', new Promise<void>((resolve) => (arrive = resolve)));
  completion.completePuzzle();
  navigation.replaceAll(ScreenTransition.llpScreenRoute());
  arrive();
  await time.advance(0);
  expect(dataOf(first)).toMatchObject({ userPutInLeaderBoard: true, eventStartedOnClient: false });

  const game = await restart(first, START + 4 * DAY);
  game.navigation.replaceAll(game.ScreenTransition.llpScreenRoute());
  await game.time.advance(20_000);
  await solve(game);
  expect(dataOf(game).eventStartedOnClient).toBe(true);
});

test('between the last Friday of a season and the next one, there is no race', async () => {
  const first = await play({ now: START - 3 * DAY });
  await solve(first, 3);
  expect(dataOf(first)).toMatchObject({ eventStartedOnClient: false, leaderboardId: '' });
  const game = await restart(first, START);
  await solve(game);
  expect(dataOf(game).eventStartedOnClient).toBe(true);
});

test('whoever races no more hears once how their last season has ended', async () => {
  let game = await win();
  game.race.grantEventReward();
  game.race.checkAndMarkResultsAfterFinalRefresh();
  const news = [];
  for (const month of [3, 6, 9]) {
    game = await restart(game, Date.UTC(2026, month, 12));
    news.push(game.RiverRace.shouldShowEndPopup());
    if (!news.at(-1)) continue;
    game.RiverRace.showEndPopup();
    await game.time.advance(600);
    game.navigation.back();
    await game.time.advance(0);
  }
  expect(news).toEqual([false, true, false]);
});

test('a race that has paid nothing can be looked at until the next one begins', async () => {
  const first = await play();
  await solve(first, 3);
  const second = await restart(first, START + 2 * DAY);
  expect(dataOf(second)).toMatchObject({ eventStartedOnClient: true, finalRefreshRespReceived: true });

  const game = await restart(second, START + 4 * DAY);
  await solve(game);
  expect(dataOf(game)).toMatchObject({ eventStartedOnClient: true, finalRefreshRespReceived: false });
});

test('a clock that is days ahead ends no race before the servers have told the time', async () => {
  const first = await play();
  await solve(first, 3);
  for (let i = 0; i < 5; i++) first.server.lose('user/ping');
  const game = await restart(first, START + 11 * DAY);
  game.navigation.replaceAll(game.ScreenTransition.llpScreenRoute());
  await game.time.advance(1000);
  expect(dataOf(game)).toMatchObject({ eventStartedOnClient: true, finalRefreshRespReceived: false });
});

test('whoever leaves the experiment leaves the race, with all that they have won', async () => {
  const game = await win();
  const before = wonBy(game);
  const { configs } = game.server;
  delete configs.experiments.river_race;
  configs.experimentsChangedAt += 1;
  await game.time.advance(61_000);
  expect(wonBy(game)).toEqual({ coins: before.coins + 150, tokens: 30 });
  expect(game.RiverRace.getIsEventStartedOnClient()).toBe(false);
});

test.each([
  { day: 2, clears: [3, 12, 7, 15, -1, -1, -1, -1], is: 'low' },
  { day: 2, clears: [3, 12, 7, 18, -1, -1, -1, -1], is: 'mid' },
  { day: 3, clears: [21, 21, 21, 0, -1, -1, -1, -1], is: 'high' },
  { day: 8, clears: [99, -1, -1, -1, -1, -1, -1, -1], is: 'high' },
  { day: 9, clears: [-1, 99, -1, -1, -1, -1, -1, -1], is: 'low' },
])(
  'on day $day after the installation, $clears solved puzzles are of a player who is $is',
  async ({ day, clears, is }) => {
    const game = await startGame({ now: START });
    await game.RiverRace.load();
    game.GameController.puzzleData.installTime = (START - day * DAY) / 1000;
    game.race.state.puzzleClearsInLast8Days = clears;
    expect(game.race.calculateAndSaveTargetForUser()).toBe(is);
    const goal = { low: 20, mid: 30, high: 40 }[is] ?? 0;
    const scoreAfter = game.race.getTotalWheelsCollectedBasedOnPuzzleClears;
    expect([scoreAfter(goal - 1) < 75, scoreAfter(goal), scoreAfter(goal + 1)]).toEqual([true, 75, 75]);
  },
);

test('the wheels of a puzzle lie spread over its answers, and off its hidden words', async () => {
  const { GameController, race, RiverRace } = await play();
  race.riverRaceEventObj.leaderboardData.eventStartedOnClient = true;
  const wheelsOn = (answers: string[], puzzleId: number) => {
    RiverRace.setRiverRaceWords(answers, puzzleId);
    return answers.filter(RiverRace.isRiverRaceWord);
  };
  GameController.hiddenWordsList.value = ['A', 'C', 'F', 'G'];
  const answers = ['A', 'B', 'C', 'D', 'E', 'F', 'G'];
  expect(wheelsOn(answers, 61)).toEqual(['B', 'D', 'E', 'G']);
  expect(wheelsOn(['X', 'Y'], 61)).toEqual([]);
  expect(wheelsOn(['X', 'Y'], 62)).toEqual(['X', 'Y']);
});

test('toasts tell which places are gone, each time only the last one, and that the race is over', async () => {
  const game = await play();
  await solve(game);
  const { navigation, race, ScreenTransition, time, Toaster } = game;
  navigation.replaceAll(ScreenTransition.gameScreenRoute());
  const toaster = new Toaster.ToasterState();
  const told: string[] = [];
  toaster.effect(() => {
    if (toaster.toast.value) told.push(toaster.toast.value.text.slice(0, 15));
  });
  const arrive = async (arrivals: number) => {
    const users = [...dataOf(game).lbUsersMap.values()].sort((a, b) => b.score - a.score || b.updatedAt - a.updatedAt);
    for (const user of users.slice(0, arrivals)) user.score = 75;
    dataOf(game).lbUsersMap = new Map(users.map((user) => [user.refid, user]));
    race.refreshResponseCallback();
    await time.advance(3000);
  };
  await arrive(2);
  await arrive(3);
  await arrive(4);
  expect(told).toEqual(['2nd spot is gon', '3rd spot is gon']);

  const event = race.riverRaceEventObj;
  event.setEventEndTimeOffset(event.getEventEndTimestamp({ withoutOffset: true }) - time.epoch() / 1000);
  await time.advance(20_000);
  expect(told.slice(2)).toEqual(['The event has e']);
});
