import { expect, test, vi } from 'vitest';
import { outroParameters } from '../../../testing/content.ts';
import { onTwoDevices } from '../../../testing/onTwoDevices.ts';
import { type Game, startGame } from '../../../testing/startGame.ts';

const DAY = 86_400_000;
/** A Friday: the tournament goes on until the next Thursday. */
const START = Date.UTC(2026, 2, 6, 12);
const END = Date.UTC(2026, 2, 12);

/** A player who has solved 58 puzzles. */
async function play(options: Parameters<typeof startGame>[0] = {}): Promise<Game> {
  const game = await startGame({ run: true, now: START, ...options });
  if (!options.files) game.GameController.puzzleData.currentPuzzle = 59;
  game.host.comeBack();
  await game.time.advance(25_000);
  return game;
}

/** The app was killed, and is started again. */
const restart = ({ files, server, time }: Game, now = time.epoch()) => play({ files, server, now });

async function solve({ completion, time, WisdomTournament }: Game, words = 6): Promise<void> {
  for (let i = 0; i < words; i++) WisdomTournament.increaseCurrentPuzzleScore(1);
  completion.completePuzzle();
  await time.advance(0);
}

const dataOf = ({ WisdomTournament }: Game) => {
  const event = WisdomTournament.wisdomTournamentEventObj;
  if (!event) throw new Error('no tournament');
  return event.leaderboardData;
};

const asked = ({ server }: Game) => server.calls.filter(({ service }) => service === 'leagues');

test('the 60th puzzle opens the tournament, and counts in it', async () => {
  const game = await play();
  const { WisdomTournament } = game;
  expect(dataOf(game)).toMatchObject({ dataExpired: false, eventStartedOnClient: false });
  await solve(game);
  expect(WisdomTournament.shouldShowEventStartPopup()).toBe(true);
  expect(WisdomTournament.getTrophyStateOnOutro(true)).toBe('leaf');
  expect(asked(game)).toEqual([]);

  await solve(game, 7);
  expect(asked(game)).toMatchObject([{ action: 'fetch', data: { score: '7', bucket: 'we' } }]);
  expect(dataOf(game)).toMatchObject({ leaderboardSize: 25, puzScore: 0 });
  expect(dataOf(game).lbUsersMap.size).toBe(25);
  expect(WisdomTournament.shouldShowLBFtueOnOutro()).toBe(true);
  expect([1, 3, 4].map(game.tournament.getRewardForRank)).toEqual([500, 150, 100]);
  expect(game.tournament.getNumberOfRewardPositions()).toBe(3);

  const next = await restart(game, START + 3 * DAY);
  const players = [...dataOf(next).lbUsersMap.values()];
  expect(players.map(({ score }) => score)).toEqual(players.map(({ score }) => score).sort((a, b) => b - a));
  expect(players[dataOf(next).userRank - 1]).toMatchObject({ score: 7, refid: dataOf(next).userIdAtEventStart });
  expect(dataOf(next).userRank).toBeGreaterThan(5);
  // At the same moment: half a minute later, somebody may have been overtaken.
  const again = await restart(next, START + 3 * DAY);
  expect([...dataOf(again).lbUsersMap.keys()]).toEqual([...dataOf(next).lbUsersMap.keys()]);
});

test('points count that were won before the rules were there, and an odd value in the record costs no other', async () => {
  const { files, server, time, ...first } = await play();
  await solve({ ...first, files, server, time });
  await solve({ ...first, files, server, time });
  const save = JSON.parse(files.readText('/flutter-WordSearchData.json') ?? '');
  const [rival] = Object.values<Record<string, unknown>>(save.ld.wtld.lbum).filter(({ s }) => s !== 6);
  Object.assign(rival ?? {}, { ua: 'soon' });
  files.save('/flutter-WordSearchData.json', { data: JSON.stringify(save), modified: time.epoch() });

  const game = await startGame({ files, server, now: time.epoch() });
  game.GameController.init();
  for (let i = 0; i < 3; i++) game.WisdomTournament.increaseCurrentPuzzleScore(1);
  vi.stubGlobal('reportError', () => {});
  await game.WisdomTournament.load();
  expect(dataOf(game)).toMatchObject({ puzScore: 3, eventStartedOnClient: true, lbUsersMap: { size: 25 } });
});

test('whoever is overtaken sees it on the landing page', async () => {
  const game = await play();
  await solve(game);
  await solve(game, 60);
  const { userRank } = dataOf(game);
  const page = new game.LandingPageState();
  let shown = 0;
  page.effect(() => {
    page.changes.value;
    shown = dataOf(game).userRank;
  });
  const rooms = game.server.table<{ id: string; rivals: { pace: number }[] }>('rooms');
  for (const room of rooms.all()) {
    for (const rival of room.rivals) rival.pace = 10_000;
    rooms.set(room.id, room);
  }
  await game.time.advance(70_000);
  expect(shown).toBeGreaterThan(userRank);
  expect(shown).toBe(dataOf(game).userRank);
});

test('the outro shows a better rank also to players whom nobody has called to the tournament yet', async () => {
  const game = await play();
  await solve(game);
  await solve(game);
  const { userRank } = dataOf(game);
  await solve(game, 60);
  expect(game.WisdomTournament.shouldShowEventStartPopup()).toBe(true);
  expect(dataOf(game).userRank).toBeLessThan(userRank);
  const outro = new game.OutroScreenState({ ...outroParameters, shouldShowEventsUI: true });
  await game.time.advance(5000);
  const { trophyStateOnOutro } = await import('../LeaderboardChangeNotifiers.ts');
  expect(trophyStateOnOutro.value).toBe(`${dataOf(game).userRank}`);
  outro.dispose();
});

/** The player has won, and closes the game without having seen it. */
async function win(): Promise<Game> {
  const game = await play();
  await solve(game);
  await solve(game, 7000);
  return restart(game, END + 60_000);
}

test('a player who has won sees the results once, and is paid once', async () => {
  const game = await win();
  const { GameEconomy, navigation, ScreenTransition, time, tournament, WisdomTournament } = game;
  expect(dataOf(game)).toMatchObject({ finalRefreshRespReceived: true, userRank: 1, eventRewardClaimed: false });
  expect(WisdomTournament.shouldShowEventEndPopup()).toBe(true);
  expect(WisdomTournament.shouldShowEventStartPopup()).toBe(false);
  navigation.replaceAll(ScreenTransition.leaderboardScreenRoute());
  expect([1, 2].map(tournament.shouldPlayFinalRankAnimation)).toEqual([true, false]);
  const before = GameEconomy.cash.value;
  tournament.grantLeaderboardReward();
  tournament.grantLeaderboardReward();
  expect(GameEconomy.cash.value).toBe(before + 500);
  await time.advance(11_000);
  expect(WisdomTournament.shouldShowEventsUI()).toBe(true);

  navigation.replaceAll(ScreenTransition.llpScreenRoute());
  await time.advance(20_000);
  expect(dataOf(game)).toMatchObject({ dataExpired: false, eventStartedOnClient: true, lbUsersMap: { size: 1 } });
  expect(GameEconomy.cash.value).toBe(before + 500);
});

test('the call to the results comes again after a kill, until the player has closed it', async () => {
  const killed = await win();
  killed.WisdomTournament.showEndPopup();
  await killed.GameController.saveData();
  const game = await restart(killed);
  const { BasePopup, navigation, time, WisdomTournament } = game;
  expect(WisdomTournament.shouldShowEventEndPopup()).toBe(true);
  WisdomTournament.showEndPopup();
  await time.advance(600);
  navigation.back();
  await time.advance(0);
  expect(BasePopup.openPopups.value).toEqual([]);
  expect((await restart(game)).WisdomTournament.shouldShowEventEndPopup()).toBe(false);
});

/** The player is the best on both, and hasn't seen the results on either. */
async function winOnTwoDevices(): Promise<Game[]> {
  const devices = await onTwoDevices(play);
  for (const game of devices) {
    game.GameController.puzzleData.currentPuzzle = 60;
    await solve(game);
    await solve(game, 7000);
  }
  return devices;
}

async function collect({ GameEconomy, time, tournament }: Game): Promise<number> {
  const before = GameEconomy.cash.value;
  tournament.grantLeaderboardReward();
  await time.advance(0);
  return GameEconomy.cash.value - before;
}

test('a player who has won on two devices is paid on one of them', async () => {
  const prizes: number[] = [];
  for (const device of await winOnTwoDevices()) prizes.push(await collect(await restart(device, END + 60_000)));
  expect(prizes).toEqual([500, 0]);
});

test('… also when both have the results before the player collects', async () => {
  const devices: Game[] = [];
  for (const device of await winOnTwoDevices()) devices.push(await restart(device, END + 60_000));
  const prizes: number[] = [];
  for (const game of devices) {
    game.navigation.replaceAll(game.ScreenTransition.leaderboardScreenRoute());
    new game.LeaderboardScreenState();
    await game.time.advance(1000);
    prizes.push(await collect(game));
  }
  expect(prizes).toEqual([500, 0]);
});

test('… and keeps the coins of one when both collect at the same moment', async () => {
  const devices: Game[] = [];
  for (const device of await winOnTwoDevices()) devices.push(await restart(device, END + 60_000));
  const before = devices.map(({ GameEconomy }) => GameEconomy.cash.value);
  for (const { tournament } of devices) tournament.grantLeaderboardReward();
  for (const { GameSync, time } of [...devices, ...devices]) {
    GameSync.syncToServer(true);
    await time.advance(20_000);
  }
  expect(devices.map(({ GameEconomy }, i) => GameEconomy.cash.value - (before[i] ?? 0))).toEqual([500, 500]);
});

test('… also when the first one pays without a network, and is closed before the servers hear of it', async () => {
  const [first, second] = await winOnTwoDevices();
  if (!first || !second) return;
  const phone = await restart(first, END + 60_000);
  phone.navigation.replaceAll(phone.ScreenTransition.leaderboardScreenRoute());
  phone.tournament.shouldPlayFinalRankAnimation();
  const { fetch } = phone.server;
  phone.server.fetch = async () => Response.error();
  expect(await collect(phone)).toBe(500);
  phone.navigation.replaceAll(phone.ScreenTransition.llpScreenRoute());
  await phone.time.advance(1000);
  phone.server.fetch = fetch;
  await (await restart(phone)).time.advance(60_000);
  expect(await collect(await restart(second, END + 300_000))).toBe(0);
});

test('a prize that a full phone has lost is paid after the next start', async () => {
  const game = await win();
  game.files.isFull = true;
  const { cash } = game.GameEconomy;
  const before = cash.value;
  await collect(game);
  expect(cash.value).toBe(before + 500);
  game.files.isFull = false;
  const next = await restart(game);
  // It asks the servers whether another device has paid.
  await next.time.advance(60_000);
  expect([next.GameEconomy.cash.value, await collect(next)]).toEqual([before, 500]);
});

test('coins that nobody collects come by themselves after four days, once', async () => {
  const first = await win();
  const before = first.GameEconomy.cash.value;
  const game = await restart(first, END + 4 * DAY);
  const { navigation, ScreenTransition, time } = game;
  navigation.replaceAll(ScreenTransition.llpScreenRoute());
  navigation.replaceAll(ScreenTransition.gameScreenRoute());
  await time.advance(1000);
  expect(game.GameEconomy.cash.value).toBe(before + 500);
});

test('whoever leaves the experiment leaves the tournament, with the coins that they have won', async () => {
  const game = await win();
  const before = game.GameEconomy.cash.value;
  const { configs } = game.server;
  delete configs.experiments.wisdom_tournament;
  configs.experimentsChangedAt += 1;
  await game.time.advance(61_000);
  expect(game.GameEconomy.cash.value).toBe(before + 500);
  expect(game.WisdomTournament.shouldShowEventsUI()).toBe(false);
});

test('nobody takes part with too few puzzles ahead', async () => {
  const game = await play();
  const { GameController, WisdomTournament } = game;
  GameController.puzzleData.currentPuzzle = 1100;
  await solve(game);
  expect(WisdomTournament.shouldShowEventsUI()).toBe(false);
  GameController.puzzleData.currentPuzzle = 1099;
  await solve(game);
  expect(WisdomTournament.shouldShowEventsUI()).toBe(true);
});

test('a player who comes back a week after having won gets the coins', async () => {
  const first = await play();
  await solve(first);
  await solve(first, 7000);
  const before = first.GameEconomy.cash.value;
  let arrive = () => {};
  const way = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  first.server.delay('leagues/refreshOpt', way);
  const game = await restart(first, END + 7 * DAY);
  game.navigation.replaceAll(game.ScreenTransition.llpScreenRoute());
  await game.time.advance(1000);
  arrive();
  await game.time.advance(1000);
  game.navigation.replaceAll(game.ScreenTransition.gameScreenRoute());
  await game.time.advance(1000);
  expect(game.GameEconomy.cash.value).toBe(before + 500);
});

test('a tournament that new servers know nothing of ends as the game has seen it last', async () => {
  const { files, time, ...first } = await play();
  await solve({ ...first, files, time });
  await solve({ ...first, files, time }, 7000);
  const next = await play({ files, now: time.epoch() });
  next.server.calls.length = 0;
  await next.time.advance(600_000);
  expect(asked(next).length).toBeLessThan(15);
  const game = await restart(next, END + 60_000);
  expect(await collect(game)).toBe(500);
});
