import { expect, test } from 'vitest';
import { type Game, startGame } from '../lib/testing/startGame.ts';
import { StorageFull } from '../platform/files.ts';

/** All that the game loads late for it is there. */
async function play(options: Parameters<typeof startGame>[0] = {}): Promise<Game> {
  const game = await startGame({ run: true, ...options });
  await import('../lib/features/store/appInventory.ts');
  game.host.comeBack();
  return game;
}

const purseOf = ({ GameEconomy }: Game) => [GameEconomy.cash.value, ...GameEconomy.specialHints.value];

test('what the app gives and takes counts once, is there after a kill, and reaches the servers', async () => {
  const first = await play();
  const { host, time } = first;
  await time.advance(25_000);
  const { changeInventory } = await import('./inventory.ts');
  const club = { id: 'club 1', coins: -50 };
  changeInventory(host, club);
  changeInventory(host, club);
  changeInventory(host, { id: 'gift 1', normalHints: 3, windHints: -1 });
  await time.advance(20_000);
  expect(purseOf(first)).toEqual([150, 3, 0, 0]);
  changeInventory(host, { id: 'club 2', coins: -500, normalHints: -2 });
  await time.advance(0);
  expect(purseOf(first)).toEqual([0, 1, 0, 0]);

  const { files, server } = first;
  // The game has never heard of this one: it was killed just then.
  const prize = [{ id: 'prize 1', coins: 70 }];
  files.save('preferences/host.inventoryChanges', { data: JSON.stringify(prize), modified: 0 });
  const next = await play({ files, server, now: time.epoch() });
  const { settleInventory } = await import('./inventory.ts');
  settleInventory(next.host);
  await next.time.advance(25_000);
  expect(purseOf(next)).toEqual([70, 1, 0, 0]);
  next.GameSync.syncToServer(true);
  await next.time.advance(20_000);
  expect(server.table('games').all()).toMatchObject([{ wallet: { ca: 70, nhi: 1 } }]);
});

test('what the app gives on a full device is there after a restart', async () => {
  const { files, host, server, time } = await play();
  await time.advance(25_000);
  const { save } = files;
  files.save = (path, file) =>
    path.endsWith('WordSearchData.json') ? Promise.reject(new StorageFull()) : save.call(files, path, file);
  const { changeInventory } = await import('./inventory.ts');
  changeInventory(host, { id: 'gift 1', normalHints: 3 });
  await time.advance(20_000);
  const next = await play({ files, server, now: time.epoch() });
  const { settleInventory } = await import('./inventory.ts');
  settleInventory(next.host);
  await next.time.advance(25_000);
  expect(purseOf(next)).toEqual([200, 3, 0, 0]);
});
