import { expect, test } from 'vitest';
import { startPlaying } from './startPlaying.ts';

test('the wall with the other games comes before the second start of a day, and then leaves the player alone', async () => {
  const { phone, player } = await startPlaying({ level: 30 });
  await player.goOn();
  // Long enough to fetch which games there are, and their pictures.
  await phone.hurry(30_000);
  const startAgain = async (hoursLater = 0) => {
    await phone.restart({ hoursLater });
    await phone.hurry(5000);
    return (await phone.read()).includes('Recommended For You');
  };
  expect(await startAgain(8 * 24)).toBe(false);
  expect(await startAgain()).toBe(true);
  await phone.tap('backToGame');
  await phone.see('grid_letter_');
  expect(await startAgain()).toBe(false);
  expect(phone.errors).toEqual([]);
});
