import { expect, test, vi } from 'vitest';
import type { Section } from '../../../platform/record.ts';
import { onTwoDevices } from '../../testing/onTwoDevices.ts';
import { type Game, startGame } from '../../testing/startGame.ts';

interface Wallet {
  ca: number;
  bhi: number;
}

const wallets = ({ server }: Game) =>
  server
    .table<{ wallet: Wallet }>('games')
    .all()
    .map(({ wallet }) => wallet);
const walletOf = ({ GameEconomy, EconomySpecific }: Game): Wallet => ({
  ca: GameEconomy.cash.value,
  bhi: EconomySpecific.getSpecialHintInventory('burst'),
});
const calls = ({ server }: Game, action: string) =>
  server.calls.filter((call) => call.action === action).map(({ data }) => data);

/** A player who has an account, and whose game is known to the servers. */
async function play(options: Parameters<typeof startGame>[0] = {}): Promise<Game> {
  const game = await startGame({ run: true, ...options });
  game.host.comeBack();
  await game.time.advance(25_000);
  return game;
}

/** The app was killed, and is started again. */
const restart = ({ files, server, time }: Game) => play({ files, server, now: time.epoch() });

/** Whatever is pending reaches the servers. */
async function settle(game: Game): Promise<void> {
  await game.time.advance(130_000);
  game.GameSync.syncToServer(true);
  await game.time.advance(20_000);
}

/** Lasts until `arrive` is called. */
function longWay() {
  let arrive = () => {};
  const way = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  return { way, arrive };
}

test('coins whose reply is lost are booked once, however often a sync is forced', async () => {
  const game = await play();
  game.GameEconomy.addCash(100, 'test');
  game.server.lose('game/sg');
  for (let second = 0; second < 60; second += 10) {
    game.GameSync.syncToServer(true);
    await game.time.advance(10_000);
  }
  expect(wallets(game)).toMatchObject([{ ca: 300 }]);
  expect(calls(game, 'srf')).toEqual([]);
  expect(calls(game, 'sg')).toHaveLength(2);

  game.GameEconomy.useCash(30, 'test');
  await settle(game);
  const [asked] = calls(game, 'srf');
  expect(Number(asked?.hTs) - Number(asked?.lrts)).toBeGreaterThanOrEqual(60);
  expect(wallets(game)).toMatchObject([{ ca: 270 }]);
  expect(game.GameEconomy.cash.value).toBe(270);
});

test.each([
  ['just after the request has left', 'lost', 0],
  ['while it waits for the reply', 'lost', 20],
  ['while it waits for the result', 'lost', 70],
  ['after a request that never arrived', 'offline', 20],
])('a game that is killed %s counts every coin and hint once', async (_, trouble, seconds) => {
  const game = await play();
  const { GameEconomy, GameSync, server, time } = game;
  GameEconomy.addCash(100, 'test');
  GameEconomy.addSpecialHints('burst', 3, 'test');
  await time.advance(1000);
  const network = globalThis.fetch;
  if (trouble === 'offline') vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')));
  else server.lose('game/sg');
  server.lose('game/srf');
  GameSync.syncToServer(true);
  await time.advance(0);
  vi.stubGlobal('fetch', network);
  if (seconds > 0) {
    GameEconomy.useCash(30, 'test');
    GameEconomy.useSpecialHints('burst', 'test');
  }
  await time.advance(seconds * 1000);

  const next = await restart(game);
  const held = seconds > 0 ? { ca: 270, bhi: 2 } : { ca: 300, bhi: 3 };
  expect(held).toEqual(walletOf(next));
  await settle(next);
  expect(wallets(next)).toMatchObject([held]);
  expect(held).toEqual(walletOf(next));
});

test('nothing leaves a full device, and nothing that has left it before is booked twice', async () => {
  const game = await play();
  const { GameEconomy, GameSync, files, server, time } = game;
  GameEconomy.addCash(100, 'test');
  const { way, arrive } = longWay();
  server.delay('game/sg', way);
  GameSync.syncToServer(true);
  await time.advance(0);
  files.isFull = true;
  arrive();
  await time.advance(1000);
  const before = calls(game, 'sg').length;
  GameEconomy.addCash(7, 'test');
  // The servers remember only the last requests.
  for (let tries = 0; tries < 25; tries++) {
    GameSync.syncToServer(true);
    await time.advance(1000);
  }
  expect(calls(game, 'sg')).toHaveLength(before);

  const next = await restart(game);
  await settle(next);
  expect([walletOf(next).ca, wallets(next)[0]?.ca]).toEqual([300, 300]);
});

test('a reply that comes after the result counts no more', async () => {
  const game = await play();
  const { GameEconomy, GameSync, server, time } = game;
  GameEconomy.addCash(100, 'test');
  const { way, arrive } = longWay();
  server.delay('game/sg', way);
  GameSync.syncToServer(true);
  await time.advance(70_000);
  GameEconomy.addCash(7, 'test');
  arrive();
  await settle(game);
  expect(wallets(game)).toMatchObject([{ ca: 307 }]);
  expect(walletOf(game).ca).toBe(307);
});

test('coins reach the servers although the clock was a day ahead when the last ones did', async () => {
  const game = await play();
  const { GameEconomy, time } = game;
  game.logIn();
  const DAY = 86_400_000;
  time.setEpoch(time.epoch() + DAY);
  await time.advance(130_000);
  time.setEpoch(time.epoch() - DAY);
  GameEconomy.addCash(100, 'test');
  await time.advance(130_000);
  expect(wallets(game)).toMatchObject([{ ca: GameEconomy.cash.value }]);
  expect(calls(game, 'srf')).toEqual([]);
});

test('a request that the network doubles is booked once', async () => {
  const game = await play();
  // Guests are synced once a day.
  game.FacebookController.login(() => {});
  await settle(game);
  const network = globalThis.fetch;
  vi.stubGlobal('fetch', async (...request: Parameters<typeof fetch>) => {
    await network(...request);
    return network(...request);
  });
  game.GameEconomy.addCash(100, 'test');
  await game.time.advance(70_000);
  vi.stubGlobal('fetch', network);
  await settle(game);
  expect(wallets(game)).toMatchObject([{ ca: 450 }]);
  expect(walletOf(game).ca).toBe(450);
});

test('a request that comes after the servers have given it up is sent anew', async () => {
  const game = await play();
  const { GameEconomy, GameSync, server, time } = game;
  const network = globalThis.fetch;
  const { way, arrive } = longWay();
  vi.stubGlobal('fetch', (...request: Parameters<typeof fetch>) => way.then(() => network(...request)));
  GameEconomy.addCash(100, 'test');
  GameSync.syncToServer(true);
  await time.advance(0);
  vi.stubGlobal('fetch', network);
  server.lose('game/srf');
  await time.advance(70_000);
  expect(calls(game, 'srf')).toHaveLength(1);
  arrive();
  await settle(game);
  expect(wallets(game)).toMatchObject([{ ca: 300 }]);
  expect(walletOf(game).ca).toBe(300);
});

test("the reply to another request is nobody's business, and the coins are asked after", async () => {
  const game = await play();
  const { GameEconomy, GameSync, time } = game;
  const network = globalThis.fetch;
  let older: Response | undefined;
  vi.stubGlobal('fetch', async (...request: Parameters<typeof fetch>) => {
    const reply = await network(...request);
    older ??= reply.clone();
    return older.clone();
  });
  GameSync.syncToServer(true);
  // By then the replies are encrypted with the same key again.
  await time.advance(4000);
  GameEconomy.addCash(100, 'test');
  GameSync.syncToServer(true);
  await time.advance(1000);
  vi.stubGlobal('fetch', network);
  expect(walletOf(game).ca).toBe(300);
  await settle(game);
  expect([walletOf(game).ca, wallets(game)[0]?.ca]).toEqual([300, 300]);
});

test('a second device goes on where the first one is, and both share the wallet', async () => {
  const first = await play();
  first.logIn();
  first.GameController.puzzleData.currentPuzzle = 40;
  first.GameController.setUserName('Ada');
  await settle(first);
  // The login was rewarded.
  expect(walletOf(first).ca).toBe(350);

  const second = await play({ server: first.server });
  // What a guest has earned comes along, whether the servers know of it or not.
  for (const coins of [100, 20]) {
    second.GameEconomy.addCash(coins, 'test');
    await settle(second);
  }
  second.server.lose('game/sg');
  second.GameEconomy.addCash(5, 'test');
  second.GameSync.syncToServer(true);
  await second.time.advance(1000);
  second.logIn();
  await settle(second);
  expect(second.GameController.puzzleData).toMatchObject({ currentPuzzle: 40, username: 'Ada' });
  expect(walletOf(second).ca).toBe(475);

  second.GameEconomy.useCash(300, 'test');
  await settle(second);
  const again = await restart(first);
  await settle(again);
  expect(walletOf(again).ca).toBe(175);
});

test('whatever a game tells of itself, other devices take over and the servers keep', async () => {
  const game = await play();
  const { getGameSyncConfig } = await import('../../GameSyncConfig.ts');
  const tell = () => getGameSyncConfig().completeGameData({});
  // Nothing of it is as a new game has it, but for the day of the next gift and the days on the bar.
  const told = {
    ...{ pc: 40, ws: 99, bbl: 7, blc: 3, bw: '["GEAR"]', mpp: '{"fw":{"FIG":"1"}}', ip: true, na: true },
    ...{ so: false, mu: false, un: 'Ada', pic: 'profile_image_3.png', ndt: tell().ndt, ndr: 3 },
    ...{ dcq: '12:1500', ldc: '20260209', dcdp: 0 },
  };
  game.GameSyncSpecific.handleGameSyncResponse(true, { g: JSON.stringify(told) });
  const places = 'ARCHITECTURE.md says where "state shared between devices" is entered';
  expect(tell(), places).toEqual(told);
  await settle(game);
  const [kept] = game.server.table<{ progress: Section }>('games').all();
  expect(kept?.progress, places).toMatchObject(told);
});

test('who is unknown to new servers keeps all that they have, once, on all their devices', async () => {
  const logIn = ({ host }: Game) => host.send({ route: 'qvlogin', type: 'apple', appleid: '88' });
  const first = await play();
  first.GameController.puzzleData.currentPuzzle = 40;
  first.GameEconomy.addCash(500, 'test');
  first.GameEconomy.addSpecialHints('burst', 2, 'test');
  logIn(first);
  await settle(first);
  const second = await play({ server: first.server, now: first.time.epoch() });
  logIn(second);
  await settle(second);
  // The last change was on its way.
  first.server.lose('game/sg');
  first.GameEconomy.useCash(100, 'test');
  first.GameSync.syncToServer(true);
  await first.time.advance(1000);

  const next = await play({ files: first.files, now: second.time.epoch() });
  await settle(next);
  expect([walletOf(next), wallets(next)]).toEqual([
    { ca: 600, bhi: 2 },
    [expect.objectContaining({ ca: 600, bhi: 2 })],
  ]);
  next.server.lose('user/login2');
  const other = await play({ files: second.files, server: next.server, now: next.time.epoch() });
  await settle(other);
  await settle(other);
  expect([walletOf(other), other.GameController.puzzleData.currentPuzzle]).toEqual([{ ca: 600, bhi: 2 }, 40]);
  expect(other.User.getQvId()).toBe(next.User.getQvId());
});

test('a game that ends as soon as new servers have given it an account keeps all that the player has', async () => {
  const first = await play();
  first.GameEconomy.addCash(500, 'test');
  first.FacebookController.login(() => {});
  await settle(first);
  const killed = await startGame({ run: true, files: first.files, now: first.time.epoch() });
  // The first sync waits for its experiments.
  for (let i = 0; i < 2; i++) killed.server.lose('uea/fe');
  killed.host.comeBack();
  while (killed.User.getQvId() === first.User.getQvId()) await killed.time.advance(100);
  const next = await restart(killed);
  await settle(next);
  expect([walletOf(next).ca, wallets(next)]).toEqual([850, [expect.objectContaining({ ca: 850 })]]);
});

test.each([['012'], ['120'], ['201'], ['210']])(
  'servers that go back to an older copy of their records take from nobody what they have bought since (%s)',
  async (order) => {
    const [first, second] = await onTwoDevices(play);
    const { server } = first;
    const third = await play({ server, now: second.time.epoch() });
    third.logIn();
    await settle(third);
    const before = walletOf(third).ca;
    const id = first.User.getSyncId();
    const devices = [first, second, third].map(({ User }) => `${id}/${User.getTrackingId()}`);
    const places = [['games', id], ...devices.map((device) => ['requests', device])] as const;
    const copy = places.map(([name, at]) => server.table(name).get(at));
    expect(copy).not.toContain(undefined);

    first.GameEconomy.addCash(700, 'test');
    first.GameEconomy.addSpecialHints('burst', 2, 'test');
    await settle(first);
    // The second one has heard of that, the third one hasn't.
    second.GameEconomy.useCash(5, 'test');
    await settle(second);
    // The servers go by this one's clock.
    third.time.setEpoch(third.time.epoch() + 60_000);
    for (const [i, [name, at]] of places.entries()) server.table(name).set(at, copy[i]);
    const games = [...order].map((i) => [first, second, third][Number(i)] ?? first);
    for (const game of games) {
      Object.assign(server, { run: game.User.getTrackingId() });
      game.GameEconomy.useCash(10, 'test');
      await settle(game);
    }
    for (const game of games) await settle(game);
    const held = { ca: before + 700 - 5 - 30, bhi: 2 };
    expect([wallets(first), ...games.map(walletOf)]).toEqual([[expect.objectContaining(held)], held, held, held]);
  },
);

test('two people log in on one server and keep a game each, which new servers take over with one reward for the login', async () => {
  const logIn = async (game: Game) => {
    game.FacebookController.login(() => {});
    await settle(game);
    return game.files.readText('preferences/host.member') ?? '';
  };
  const ada = await play();
  ada.GameEconomy.addCash(500, 'test');
  const code = await logIn(ada);
  const bo = await play({ server: ada.server });
  await logIn(bo);
  const tablet = await play({ server: ada.server, preferences: { 'host.member': code } });
  await logIn(tablet);
  expect([ada, bo, tablet].map((game) => walletOf(game).ca)).toEqual([850, 350, 850]);

  const next = await play({ files: ada.files, now: ada.time.epoch() });
  await settle(next);
  const other = await play({ files: tablet.files, server: next.server, now: next.time.epoch() });
  await settle(other);
  expect([next, other].map((game) => walletOf(game).ca)).toEqual([850, 850]);
});

test("what is played and bought after an Apple login is on the player's second phone within two minutes", async () => {
  const logIn = ({ host }: Game) => host.send({ route: 'qvlogin', type: 'apple', appleid: '88' });
  const first = await play();
  logIn(first);
  await settle(first);
  first.GameController.puzzleData.currentPuzzle = 40;
  first.GameEconomy.addCash(500, 'test');
  await first.time.advance(90_000);

  const second = await play({ server: first.server, now: first.time.epoch() });
  logIn(second);
  await second.time.advance(30_000);
  expect(second.GameController.puzzleData.currentPuzzle).toBe(40);
  expect(walletOf(second).ca).toBe(walletOf(first).ca);
});

test.each([
  ['', 0],
  [' and its clock was ahead when it last heard of it', 86_400_000],
])(
  'a device that the player takes up again goes on where another one is, though it has nothing to tell%s',
  async (_, ahead) => {
    // The app knows of it, too.
    const preferences = { 'host.isLoggedIn': 'true' };
    const first = await play({ preferences });
    const second = await play({ preferences, server: first.server });
    for (const game of [first, second]) {
      game.logIn();
      await settle(game);
    }
    second.time.setEpoch(second.time.epoch() + ahead);
    await settle(second);
    second.time.setEpoch(second.time.epoch() - ahead);
    first.GameController.puzzleData.currentPuzzle = 40;
    await settle(first);
    second.host.leave();
    second.host.comeBack();
    await second.time.advance(70_000);
    expect(second.GameController.puzzleData.currentPuzzle).toBe(40);
  },
);

test('the login is rewarded once for each account, and only when the wallet has room', async () => {
  const first = await play();
  first.GameEconomy.addCash(99_700, 'test');
  first.logIn();
  await settle(first);
  expect(wallets(first)).toMatchObject([{ ca: 99_900 }]);

  const second = await play({ server: first.server });
  second.logIn('88');
  await settle(second);
  expect(walletOf(second).ca).toBe(350);
  second.logIn();
  await settle(second);
  expect(walletOf(second).ca).toBe(99_900);
  second.GameEconomy.useCash(1000, 'test');
  await settle(second);
  expect(walletOf(second).ca).toBe(99_050);
});

test('two devices that log in one right after the other get one reward', async () => {
  const first = await play();
  first.logIn();
  await first.time.advance(5000);
  const second = await play({ server: first.server });
  second.logIn();
  await settle(second);
  const again = await restart(first);
  await settle(again);
  expect(walletOf(again).ca).toBe(350);
});

test('whoever logs in on a new device before that has an account as a guest gets no second reward', async () => {
  const first = await play();
  first.logIn();
  await settle(first);
  const second = await startGame({ run: true, server: first.server, now: first.time.epoch() });
  const { way, arrive } = longWay();
  second.server.delay('user/login2', way);
  second.host.comeBack();
  await second.time.advance(10_000);
  second.logIn();
  await second.time.advance(1000);
  arrive();
  await settle(second);
  expect([walletOf(second).ca, wallets(second)]).toEqual([350, [expect.objectContaining({ ca: 350 })]]);
});

test('a quest that two devices have paid counts once in each round', async () => {
  const [first, second] = await onTwoDevices(play);
  const DAY = 86_400;
  const claims = [
    { quest: 'daily', length: 1, rounds: [20260302, 20260302], coins: 10 },
    { quest: 'daily', length: 1, rounds: [20260303, 20260304], coins: 20 },
    { quest: 'in time', length: DAY, rounds: [1_800_000_000, 1_800_000_000 + DAY - 1], coins: 10 },
    { quest: 'in time', length: DAY, rounds: [1_800_000_000 + 2 * DAY, 1_800_000_000 + 3 * DAY], coins: 20 },
    { quest: 'once', length: 1, rounds: [0, 0], coins: 10 },
    { quest: 'on each device', length: 0, rounds: [0, 0], coins: 20 },
  ];
  const before = wallets(first)[0]?.ca ?? 0;
  for (const { rounds, ...claim } of claims) {
    for (const [i, { GameEconomy }] of [first, second].entries()) {
      GameEconomy.payClaim({ ...claim, round: rounds[i] ?? 0, coins: 10 }, 'test');
    }
  }
  // One of them dies before the servers have heard of it.
  const again = await restart(second);
  for (const game of [first, again, first]) await settle(game);
  const after = before + claims.reduce((sum, { coins }) => sum + coins, 0);
  expect([wallets(first)[0]?.ca, walletOf(first).ca, walletOf(again).ca]).toEqual([after, after, after]);
});

test('what was paid before the first answer counts once, too, when the player’s second device pays the same', async () => {
  const claim = { quest: 'once', round: 0, length: 1, coins: 75 };
  const first = await startGame({ run: true });
  const { way, arrive } = longWay();
  first.server.delay('game/sg', way);
  first.host.comeBack();
  await first.time.advance(25_000);
  first.GameEconomy.payClaim(claim, 'test');
  arrive();
  await settle(first);
  first.logIn();
  await settle(first);
  const before = walletOf(first).ca;
  const second = await play({ server: first.server, now: first.time.epoch() });
  second.logIn();
  await settle(second);
  second.GameEconomy.payClaim(claim, 'test');
  await settle(second);
  expect(walletOf(second).ca).toBe(before);
});

test.each([
  ['had heard of it', 20_000, false],
  ['hadn’t', 0, false],
  ['had yet to answer the guest for the first time', 0, true],
])(
  'a guest’s quest counts in the account they log in to, which was paid for the same, when the servers %s',
  async (_, ms, isUnheard) => {
    const claim = { quest: 'once', round: 0, length: 1, coins: 75 };
    const first = await play();
    first.logIn();
    await first.time.advance(20_000);
    first.GameEconomy.payClaim(claim, 'test');
    await settle(first);
    const before = walletOf(first).ca;
    if (isUnheard) first.server.lose('game/sg');
    const guest = await play({ server: first.server, now: first.time.epoch() });
    guest.GameEconomy.payClaim(claim, 'test');
    await guest.GameController.saveData();
    if (ms) guest.GameSync.syncToServer(true);
    await guest.time.advance(ms);
    guest.logIn();
    await settle(guest);
    expect(walletOf(guest).ca).toBe(before + 75);
  },
);
