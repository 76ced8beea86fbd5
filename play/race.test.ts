import { expect, test } from 'vitest';
import { startPlaying } from './startPlaying.ts';

test('whoever is first at the race’s finish is paid for it, and once', async () => {
  const { phone, player } = await startPlaying({ level: 60, now: '2027-01-09T10:00' });
  player.habits.unshift('eventButton');
  await player.playUntil(({ race }) => race.score > 0);
  await phone.see('riverRaceButton');
  // The won wheels end on the way to the race.
  await phone.wait(3000);
  await phone.tap('riverRaceButton');
  await phone.see('ownCard');
  await player.playUntil(({ race }) => race.score === 75);
  const { coins } = await player.saved();
  await phone.putAside({ hours: 1 });
  await player.playUntil(({ race }) => race.isPaid);
  expect(await player.saved()).toMatchObject({ coins: coins + 150, race: { rank: 1 } });
  await phone.restart();
  await phone.see('grid_letter_');
  expect((await player.saved()).coins).toBe(coins + 150);
  expect(phone.errors).toEqual([]);
});
