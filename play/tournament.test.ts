import { expect, test } from 'vitest';
import { startPlaying } from './startPlaying.ts';

test('a tournament that ends while the game lies aside pays its winner, and the next one begins', async () => {
  const { phone, player } = await startPlaying({ level: 60, now: '2027-01-13T23:00' });
  player.habits.unshift('eventButton');
  await player.playUntil(({ tournament }) => tournament.score > 60);
  const before = await player.saved();
  await phone.putAside({ hours: 2 });
  await player.playUntil(({ tournament }) => tournament.isPaid);
  const { coins, tournament } = await player.saved();
  const prize = [500, 250, 150][tournament.rank - 1] ?? 0;
  // The new day has brought its gift, too.
  expect(coins).toBe(before.coins + prize + 10);
  await player.playUntil(({ tournament }) => tournament.takesPart && !tournament.isPaid);
  // At most one puzzle has counted for it by then.
  expect((await player.saved()).tournament.score).toBeLessThan(20);
  expect(phone.errors).toEqual([]);
});
