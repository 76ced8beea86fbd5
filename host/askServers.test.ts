import { expect, test } from 'vitest';
import { startGame } from '../lib/testing/startGame.ts';
import { NO_ACCOUNT } from '../wire/refusals.ts';

test('the app asks the servers as the player whose game it is', async () => {
  const game = await startGame({ run: true });
  const { askServers } = await import('./askServers.ts');
  // There is no account yet.
  expect(await askServers('uea', 'fe')).toMatchObject({ success: false, data: { e: NO_ACCOUNT } });
  game.host.comeBack();
  await game.time.advance(25_000);
  const known = await askServers('uea', 'fe');
  expect(JSON.parse(known?.data.userExp ?? '')).toMatchObject({ s: game.User.getSyncId() });

  game.server.lose('uea/fe');
  const lost = askServers('uea', 'fe');
  await game.time.advance(60_000);
  expect(await lost).toBe(undefined);
});
