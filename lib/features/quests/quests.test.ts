import { expect, test, vi } from 'vitest';
import { StorageFull } from '../../../platform/Disk.ts';
import type { Section } from '../../../platform/record.ts';
import { dayCounts, questTypes } from '../../../wire/questTypes.ts';
import { onTwoDevices } from '../../testing/onTwoDevices.ts';
import { type Game, startGame } from '../../testing/startGame.ts';
import { look, tell } from './testing/asPlayer.ts';

type Options = Parameters<typeof startGame>[0];

const describe = (quest: Section): Section => ({ gh: 27, cl: [0, 1, 2], enabled: 1, re: 0.1, ...quest });
const quests = {
  d1: describe({ qt: 'dailyQuestsPuzzleClears', d: 'Solve %value% puzzles', dq: true, cr: '0-i:3' }),
  c1: describe({ qt: 'dailyQuestsDailyChallenge', d: 'Solve %value% daily puzzles', dq: true, cr: '0-i:1' }),
  b1: describe({ qt: 'purchaseCoins', d: 'Buy anything in the store' }),
};
const bucketOf = (id: string, priority: number) => ({ bucketType: id, priority, contents: [id] });
const buckets = { puzzles: bucketOf('d1', 1), challenges: bucketOf('c1', 2), store: bucketOf('b1', 3) };

/** Level 30, on some day after the account was made. */
async function play(options: Options): Promise<Game> {
  const game = await startGame({ run: true, ...options });
  game.server.configs.quests = { qc: { qc_control: { buckets } }, quests };
  game.GameController.puzzleData.currentPuzzle = Math.max(30, game.GameController.puzzleData.currentPuzzle);
  game.GameController.currentLevelToShow.value = game.GameController.puzzleData.currentPuzzle;
  await game.time.advance(30_000);
  await game.GameController.saveData();
  return game;
}

const restart = ({ files, server, time }: Game, more: Options = {}) =>
  play({ files, server, now: time.epoch(), ...more });

async function playUntilClaimable(): Promise<Game> {
  const game = await restart(await play({ now: '2026-03-02T20:00' }), { now: '2026-03-04T10:00' });
  for (let i = 0; i < 3; i++) game.completion.completePuzzle();
  return game;
}

test('the quests of the day come on the third day, are done by playing, and begin anew at midnight', async () => {
  let game = await play({ now: '2026-03-02T20:00' });
  const seen = [look(game).d1];
  for (const day of ['2026-03-03T10:00', '2026-03-04T10:00']) {
    game = await restart(game, { now: day });
    seen.push(look(game).d1);
  }
  expect(seen).toEqual([undefined, undefined, '1 0/3']);
  for (let i = 0; i < 3; i++) {
    expect(game.VexoFeatures.getShowDotNotif()).toBe(false);
    game.completion.completePuzzle();
  }
  expect(look(game).d1).toBe('2 3/3');
  expect(game.VexoFeatures.getShowDotNotif()).toBe(true);

  game.time.setEpoch(new Date('2026-03-04T23:59:50').getTime());
  await game.time.advance(20_000);
  expect(look(game).d1).toBe('1 0/3');
  expect(game.VexoFeatures.getShowDotNotif()).toBe(false);
});

test('whatever quests count for a day begins the next one at nothing', async () => {
  const game = await play({ now: '2026-03-04T23:59' });
  for (const { today } of dayCounts) game.VexoFeatures.today[today] = 2;
  const report = () => {
    const { gameProgress } = game.questParams.getProgressParams() as { gameProgress: Record<string, number> };
    return Object.values(questTypes).flatMap((type) => (type.way === 'dailyQuest' ? [gameProgress[type.key]] : []));
  };
  expect(new Set(report())).toEqual(new Set([2]));
  await game.time.advance(60_000);
  expect(new Set(report())).toEqual(new Set([0]));
});

test('a tap on a quest leads to where it is done', async () => {
  const experiments = { daily_challenge: 1 };
  const first = await play({ now: '2026-12-02T20:00', experiments });
  const game = await restart(first, { now: '2026-12-04T10:00', experiments });
  const seen: unknown[] = [];
  for (const questId of ['d1', 'c1', 'b1']) {
    await game.VexoFeatures.showQuestCenter();
    await game.time.advance(1000);
    tell(game, 'handleQuestClickAction', { questId });
    await game.time.advance(1000);
    seen.push(game.CustomRouteObserver.screenName.peek());
  }
  expect(seen).toEqual(['/GameScreen', '/DailyChallengeScreen', '/QuestCenter']);
});

test('a claim is kept together with its coins, whenever the game dies', async () => {
  const game = await playUntilClaimable();
  const before = game.GameEconomy.cash.peek();
  tell(game, 'claimListOfQuests', { claimList: ['d1'] });
  // No time passes for the game: the save that the coins have asked for is all that it still does.
  await game.GameController.saveData();
  const next = await restart(game);
  expect(next.GameEconomy.cash.peek()).toBe(before + 25);
  expect(look(next).d1).toBe('3 3/3');
  tell(next, 'claimListOfQuests', { claimList: ['d1'] });
  expect(next.GameEconomy.cash.peek()).toBe(before + 25);
});

test.each([
  { lost: 'the game', because: 'it didn’t fit', path: '/flutter-WordSearchData.json', paid: 0, status: '2 3/3' },
  {
    lost: 'the quests',
    because: 'the game died',
    path: '/flutter-word_velk_search_quests.json',
    paid: 25,
    status: '3 3/3',
  },
])('a claim without the file of $lost, since $because, is known exactly if it is paid', async (lost) => {
  const game = await playUntilClaimable();
  await game.GameController.saveData();
  const save = game.files.save.bind(game.files);
  game.files.save = async (path, file) => {
    if (path === lost.path) throw new StorageFull();
    await save(path, file);
  };
  const before = game.GameEconomy.cash.peek();
  tell(game, 'claimListOfQuests', { claimList: ['d1'] });
  await game.time.advance(1000);
  const next = await startGame({ run: true, files: game.files, server: game.server, now: game.time.epoch() });
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('No network')));
  await next.time.advance(30_000);
  expect([next.GameEconomy.cash.peek() - before, look(next).d1]).toEqual([lost.paid, lost.status]);
});

test('a player of whom the app says nothing is known outside by no id for adverts', async () => {
  const { host, server, time, User } = await startGame({ run: true, host: { dartChannelInitialized: () => {} } });
  host.comeBack();
  await time.advance(30_000);
  const known = server.calls.find(({ action }) => action === 'getCrossGameProgress');
  expect(known?.data.advertiserId).toBe(User.getAdjustId());
});

test('what was bought before the quests are there counts all the same, also when the game is killed until then', async () => {
  const { files, server, time } = await play({});
  const start = async (files: Game['files']) => {
    const game = await startGame({ files, server, now: time.epoch() });
    await (await import('../../main.ts')).main(game.Settings.get());
    // What a game loads later than this would belong to the one that has started last.
    await vi.dynamicImportSettled();
    return game;
  };
  const killed = await start(files);
  killed.VexoFeatures.incrementActionForQuestType('purchaseCoins');
  await killed.GameController.saveData();
  const game = await start(killed.files);
  await game.VexoFeatures.load();
  await game.time.advance(1000);
  expect(look(game).b1).toBe('2 0/0');
});

test('an account that takes another’s place begins its own quests, also when that is settled before they are there', async () => {
  const before = await play({});
  before.VexoFeatures.record.shouldCallResetInGameQuestData = true;
  // The servers hear nothing of what is done here.
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('No network')));
  tell(before, 'incQuestProgress', { questType: 'purchaseCoins' });
  tell(before, 'claimListOfQuests', { claimList: ['b1'] });
  await before.GameController.saveData();
  const { files, server, time } = before;
  const game = await startGame({ files, server, now: time.epoch() });
  game.VexoFeatures.resetInGameQuestsData(false);
  const { main } = await import('../../main.ts');
  await main(game.Settings.get());
  await game.VexoFeatures.load();
  await game.time.advance(30_000);
  expect(look(game).b1).toBe('1 0/0');
});

test('a second device of the player has the quests as the first one left them', async () => {
  const [first, second] = await onTwoDevices((options) => play({ now: '2026-03-02T20:00', ...options }));
  const later = { now: '2026-03-04T10:00' };
  const phone = await restart(first, later);
  for (let i = 0; i < 3; i++) phone.completion.completePuzzle();
  tell(phone, 'claimListOfQuests', { claimList: ['d1'] });
  await phone.time.advance(1000);
  const tablet = await restart(second, later);
  expect(look(tablet).d1).toBe('3 3/3');
});

test('a quest that two devices claim at the same moment pays once', async () => {
  const devices = await onTwoDevices((options) => play({ now: '2026-03-02T20:00', ...options }));
  const [phone, tablet] = [
    await restart(devices[0], { now: '2026-03-04T10:00' }),
    await restart(devices[1], { now: '2026-03-04T10:00' }),
  ];
  const before = phone.GameEconomy.cash.peek();
  for (const game of [phone, tablet]) {
    for (let i = 0; i < 3; i++) game.completion.completePuzzle();
    tell(game, 'claimListOfQuests', { claimList: ['d1'] });
  }
  await phone.time.advance(1000);
  const coins = () => [phone, tablet].map(({ GameEconomy }) => GameEconomy.cash.peek() - before);
  expect(coins()).toEqual([25, 25]);
  for (const { GameSync, time } of [phone, tablet, phone]) {
    GameSync.syncToServer(true);
    await time.advance(20_000);
  }
  expect(coins()).toEqual([25, 25]);
});

test.each([0, 5])(
  'what a guest was paid for stays with them when they log in %i s later, and the account has yet to pay the same',
  async (seconds) => {
    const first = await play({});
    first.GameController.puzzleData.currentPuzzle = 40;
    first.logIn();
    await first.time.advance(30_000);
    const game = await play({ server: first.server, now: first.time.epoch() });
    const coins: number[] = [];
    const wait = async (seconds: number) => {
      for (let second = 0; second < seconds; second++) {
        await game.time.advance(1000);
        coins.push(game.GameEconomy.cash.peek());
      }
    };
    const buyAndClaim = async () => {
      tell(game, 'incQuestProgress', { questType: 'purchaseCoins' });
      tell(game, 'claimListOfQuests', { claimList: ['b1'] });
      await wait(1);
      game.GameSync.syncToServer(true);
    };
    await buyAndClaim();
    await wait(seconds);
    game.logIn();
    await wait(60);
    expect(look(game).b1).toBe('1 0/0');
    await buyAndClaim();
    await wait(60);
    // With those for the login.
    expect(coins.filter((count, i) => count !== coins[i - 1])).toEqual([225, 375, 400]);
  },
);

test.each<[then: string, leadsTo: string, meanwhile: (game: Game) => unknown]>([
  ['waits', '/QuestCenter', () => {}],
  ['taps again', '/QuestCenter', ({ VexoFeatures }) => void VexoFeatures.showQuestCenter()],
  ['swipes a word', '/GameScreen', async () => (await import('../../../platform/strayTouch.ts')).take({} as Element)],
  ['reads a popup', '/GameScreen', ({ navigation }) => navigation.showDialog({ view: 'GameScreen' })],
])('who taps the quests’ button before they are there and %s comes to %s', async (_, leadsTo, meanwhile) => {
  const { files, server, time } = await play({});
  const game = await startGame({ files, server, now: time.epoch() });
  await (await import('../../main.ts')).main(game.Settings.get());
  game.navigation.replaceAll({ name: '/GameScreen', view: 'GameScreen' });
  game.VexoFeatures.showQuestCenter();
  await meanwhile(game);
  expect(game.VexoFeatures.isComing('quests')).toBe(leadsTo === '/QuestCenter');
  await vi.dynamicImportSettled();
  for (let second = 0; second < 5; second++) await game.time.advance(1000);
  expect(game.CustomRouteObserver.screenName.peek()).toBe(leadsTo);
  expect(game.VexoFeatures.isComing('quests')).toBe(false);
  expect(JSON.stringify(game.host.calls)).not.toContain('not_ready');
});

test('whoever opens the quest centre for the first time without a network hears soon that it isn’t there', async () => {
  const game = await startGame({ run: true, experiments: { quest_centre: 1 } });
  await game.time.advance(11_000);
  const network = globalThis.fetch;
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('No network')));
  await game.Util.checkOnlineFlutter();
  game.VexoFeatures.showQuestCenter();
  await game.time.advance(4000);
  const told = game.host.calls.filter(({ method }) => method === 'sendTrackingFlutter').map(({ args }) => args);
  expect(told).toContainEqual(expect.objectContaining({ g: 'not_ready', s: 'no_quests' }));
  vi.stubGlobal('fetch', network);
  expect(await game.leaveAndGetRows()).toContainEqual(expect.stringContaining('quests_unavailable'));
});

test.each([
  { from: '/GameScreen', to: '/GameScreen' },
  { from: '/GameScreen', meanwhile: 'all puzzles are solved', to: '/EocScreen' },
  { from: '/DailyChallengeScreen', to: '/DailyChallengeScreen' },
  { from: '/DailyChallengeScreen', meanwhile: 'the challenge is solved', to: '/GameScreen' },
])('the quest centre leads from $from back to $to', async ({ from, meanwhile, to }) => {
  const game = await restart(await play({}));
  const { CustomRouteObserver, DailyChallengeController, GameController, navigation } = game;
  navigation.replaceAll({ name: from, view: 'GameScreen' });
  game.VexoFeatures.showQuestCenter();
  // Impatient fingers tap twice.
  game.VexoFeatures.showQuestCenter();
  await game.time.advance(1000);
  expect(CustomRouteObserver.screenName.peek()).toBe('/QuestCenter');
  if (meanwhile === 'all puzzles are solved') GameController.puzzleData.currentPuzzle = 5000;
  if (meanwhile === 'the challenge is solved') DailyChallengeController.currentDCState.value = 'completed';
  (await import('../../../vexo/client/ClientHandler.ts')).client.closeApp('quest_center');
  expect(CustomRouteObserver.screenName.peek()).toBe(to);
});
