import { expect, test } from 'vitest';
import type { Outcomes } from '../../../host/index.ts';
import { TestDisk } from '../../../platform/testing/disk.ts';
import { type Game, startGame } from '../../testing/startGame.ts';

/** Starts the game, and waits until the store's prices are known and purchases from earlier runs were delivered. */
async function start(options: Parameters<typeof startGame>[0] = {}): Promise<Game> {
  const game = await startGame({ run: true, experiments: { iap_bundles: 0 }, ...options });
  game.opening.finishLoadingScreen();
  await game.time.advance(6000);
  return game;
}

async function buy(game: Game, pid: string, outcome: Outcomes['purchase']): Promise<void> {
  const { Payments, catalogue, host, time } = game;
  const product = Payments.getPurchaseDetails(pid);
  if (!product) return expect.fail(`The store has no ${pid}`);
  host.next('purchase', outcome);
  Payments.makePurchase(
    product,
    catalogue.getAllPacks().find(({ id }) => id === pid),
  );
  await time.advance(0);
}

const purse = ({ GameEconomy }: Game) => [GameEconomy.cash.value, ...GameEconomy.specialHints.value];
const owned = ({ files }: Game) => JSON.parse(files.readText('preferences/host.orders') ?? '[]');

test('a pack of coins is granted, tracked and consumed once, and a second tap meanwhile buys nothing', async () => {
  const game = await start();
  await Promise.all([buy(game, 'coins_750', 'bought'), buy(game, 'coins_8000', 'bought')]);
  await game.time.advance(1000);
  expect(purse(game)).toEqual([950, 0, 0, 0]);
  expect(owned(game)).toEqual([]);
  expect(game.GameController.puzzleData.isPayer).toBe(true);
  const rows = `${await game.leaveAndGetRows()}`;
  expect(rows.match(/cash:purchase:\w+:[\d.]+/g)).toEqual(['cash:purchase:coins_750:1.99']);
  expect(rows).toContain(':purchase_success::b__750:');
  expect(game.host.calls).toContainEqual({
    method: 'adjust',
    args: { a: 'trackEvent', eventToken: expect.any(String), revenue: 1.99, currency: 'USD' },
  });
});

test('a pending purchase that is paid after a restart brings its own pack, not the one tapped last', async () => {
  const game = await start({ experiments: { iap_bundles: 1 } });
  await buy(game, 'explorer_500', 'pending');
  await buy(game, 'captain_3200', 'canceled');
  expect(purse(game)).toEqual([200, 0, 0, 0]);
  const next = await start({ files: game.files, now: game.time.epoch(), experiments: { iap_bundles: 0 } });
  await next.time.advance(9000);
  expect(purse(next)).toEqual([700, 1, 0, 1]);
  expect(owned(next)).toEqual([]);
});

test.each([
  { ending: 'is ended', isFull: false },
  { ending: 'has no room left', isFull: true },
])('a game that $ending at any step of a purchase still grants it, and only once', async ({ isFull }) => {
  const game = await start();
  const { files } = game;
  const moments: TestDisk[] = [];
  const save = files.save.bind(files);
  files.save = async (path, file) => {
    await save(path, file);
    if (!path.endsWith('orders') && moments.length === 0) return;
    const moment = new TestDisk();
    for (const [path, file] of files.files) moment.files.set(path, file);
    moments.push(moment);
    files.isFull = isFull;
  };
  await buy(game, 'coins_750', 'bought');
  await game.time.advance(1000);
  for (const files of moments) {
    const next = await start({ files });
    expect(purse(next)).toEqual([950, 0, 0, 0]);
    expect(owned(next)).toEqual([]);
  }
  const usedUp = game.host.calls.filter(({ args }) => (args as { a?: string }).a === 'consume');
  expect(usedUp.length).toBe(isFull ? 0 : 1);
});

test('purchases from earlier runs are granted once, even if reported twice; unknown products stay with the store', async () => {
  const orders = ['coins_250', 'treasure_700', 'castle'].map((product) => ({
    purchaseId: `GPA.${product}`,
    productId: `game.wordsearch.${product}`,
    status: 'purchased',
    isToBeCompleted: true,
    token: 'token',
    developerPayload: '',
  }));
  const game = await startGame({ run: true, preferences: { 'host.orders': JSON.stringify(orders) } });
  game.opening.finishLoadingScreen();
  await game.time.advance(4999);
  game.host.send([orders[0]], 'purchases');
  await game.time.advance(1);
  expect(purse(game)).toEqual([200 + 250 + 700, 2, 0, 1]);
  expect(owned(game)).toEqual([orders[2]]);
});

test("what an iPhone's store tells of arrives once, at whatever moment of the start", async () => {
  // It has nothing to say when it is asked what is owned.
  const game = await startGame({ settings: { platform: 'ios' }, host: { purchases: () => undefined } });
  const { host, time } = game;
  const { call } = host.transport;
  let told = 0;
  host.transport.call = (method, args) => {
    if (told < 20) {
      told += 1;
      const order = { productId: 'game.wordsearch.coins_250', status: 'purchased', isToBeCompleted: true };
      host.send([{ ...order, purchaseId: `${told}` }, { purchaseId: 'damaged' }], 'purchases');
    }
    return call(method, args);
  };
  const { main } = await import('../../main.ts');
  main(game.Settings.get());
  await time.advance(2000);
  game.opening.finishLoadingScreen();
  await time.advance(10_000);
  expect([told, purse(game)]).toEqual([20, [200 + 20 * 250, 0, 0, 0]]);
});

test('with an app that has no store, the game starts without an error and sells nothing', async () => {
  const { Payments } = await start({ host: { purchases: {} } });
  expect(Payments.getPurchaseDetails('coins_250')).toBeUndefined();
});

test('an order without a number is paid once, although the store reports it in each run', async () => {
  const order = { productId: 'game.wordsearch.coins_250', status: 'purchased', isToBeCompleted: true, token: 'A' };
  const preferences = { 'host.orders': JSON.stringify([order, { ...order, token: 'B' }]) };
  let files: TestDisk | undefined;
  for (let run = 1; run <= 2; run++) {
    const game = await startGame({ run: true, preferences, files });
    game.opening.finishLoadingScreen();
    await game.time.advance(5000);
    expect(purse(game)).toEqual([200 + 2 * 250, 0, 0, 0]);
    files = game.files;
  }
});

test.each([
  { orders: ['ld6_4000'], purse: [4100, 14, 0, 9], deal: '' },
  { orders: [], purse: [100, 0, 0, 0], deal: 'ld1' },
])('$orders wait for a catalogue that comes late, and so does the deal of the day', async ({ orders, ...expected }) => {
  const first = await start({ experiments: { iap_bundles: 1 } });
  first.GameController.puzzleData.currentPuzzle = 20;
  first.GameEconomy.cash.value = 100;
  await first.GameController.saveData();
  const waiting = orders.map((product) => ({
    purchaseId: 'GPA.1',
    productId: `game.wordsearch.${product}`,
    status: 'purchased',
    isToBeCompleted: true,
  }));
  const { files, server, time } = first;
  const preferences = { 'host.orders': JSON.stringify(waiting) };
  const now = time.epoch() + 86_400_000;
  const game = await startGame({ files, server, now, preferences, experiments: { iap_bundles: 1 } });
  const { fetch } = server;
  server.fetch = async (request) =>
    request.url.endsWith('store_data.json') ? Response.error() : fetch.call(server, request);
  const { main } = await import('../../main.ts');
  main(game.Settings.get());
  await game.time.advance(10_000);
  game.opening.finishLoadingScreen();
  await game.time.advance(60_000);
  expect([purse(game), owned(game), game.DealsLogic.getPackKey()]).toEqual([[100, 0, 0, 0], waiting, '']);
  server.fetch = fetch;
  await game.time.advance(10_000);
  expect([purse(game), owned(game), game.DealsLogic.getPackKey()]).toEqual([expected.purse, [], expected.deal]);
});

test.each([
  ['lost', () => Response.error()],
  ["a café's login page", () => new Response('<h1>Welcome!</h1>')],
])('prices that were %s at the start are there when the player buys', async (_, answer) => {
  const game = await startGame();
  const { fetch } = game.server;
  let asked = 0;
  // The game's own catalogue comes, and the phone's store has none.
  game.server.fetch = async (request) =>
    request.url.endsWith('store_data.json') && ++asked === 2 ? answer() : fetch.call(game.server, request);
  await game.Payments.init();
  await game.time.advance(1000);
  expect([asked, game.Payments.getPackPrice('coins_250')]).toEqual([2, undefined]);
  expect(await game.Payments.findForSale('coins_250')).toMatchObject({ price: '$0.99' });
});

test('a price that comes after the player has left the store opens no sheet', async () => {
  const { catalogue, host, navigation, Payments } = await startGame({ run: true, host: { purchases: () => false } });
  const asked: unknown[] = [];
  const product = { id: `${Payments.packageName}.coins_250`, price: '$0.99', rawPrice: 0.99, currencySymbol: '$' };
  host.answer('purchases', ({ a }) => {
    asked.push(a);
    return a === 'isAvailable' || [product];
  });
  navigation.push({ view: 'StoreScreen' });
  const buying = Payments.makePurchaseWrapper({ ...catalogue.pack.empty(), id: 'coins_250' });
  navigation.pop();
  await buying;
  expect(asked).toEqual(['isAvailable', 'products']);
});
