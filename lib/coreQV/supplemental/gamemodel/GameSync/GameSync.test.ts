import { expect, test } from 'vitest';
import { type Game, startGame } from '../../../../testing/startGame.ts';

interface ServerGame {
  wallet: { ca: number; bhi: number };
}

const balance = ({ server }: Game) => Object.values(server.table<ServerGame>('games')).map(({ wallet }) => wallet.ca);
const calls = ({ server }: Game, action: string) => server.calls.filter((call) => call.action === action);

/** A player who has an account, and whose game the servers know. */
async function play(options: Parameters<typeof startGame>[0] = {}): Promise<Game> {
  const game = await startGame({ run: true, ...options });
  game.host.comeBack();
  await game.time.advance(25_000);
  return game;
}

test('coins whose reply is lost are booked once', async () => {
  const game = await play();
  expect(balance(game)).toEqual([200]);
  game.GameEconomy.addCash(100, 'puzzle_solved');
  game.server.lose('game/sg');
  game.GameSync.syncToServer(true);
  await game.time.advance(1000);
  expect(balance(game)).toEqual([300]);
  game.GameSync.syncToServer(true);
  await game.time.advance(200_000);
  expect(balance(game)).toEqual([300]);
  expect(game.GameEconomy.cash.value).toBe(300);
  expect(calls(game, 'srf')).toHaveLength(1);
});
