import { expect, test } from 'vitest';
import { startPlaying } from './startPlaying.ts';

test('purchases arrive once when the game is opened again, on the servers too, and the game can be played on', async () => {
  const { phone, player } = await startPlaying();
  await player.findWords();
  await player.goOn();
  await phone.tap('storeButton');
  await phone.see('treasure_700');
  await player.buy('stack_500', 'pending');
  await player.buy('treasure_700', 'bought');
  await phone.restart();

  // Long enough for the pending purchase to be paid.
  await phone.hurry(15_000);
  await phone.see('continueButton');
  await phone.tap('continueButton');
  await phone.wait(500);
  expect((await player.saved()).coins).toBe(200 + 500 + 700);
  expect(await player.findWords(1)).toBe(1);
  await phone.wait(500);
  expect((await player.saved()).toFind).toHaveLength(2);

  await phone.tap('backButton');
  await phone.see('settingsButton');
  await player.logIn();
  await phone.hurry(70_000);
  const { coins } = await player.saved();
  expect(coins).toBe(200 + 500 + 700 + 150);
  expect(player.synced()).toEqual({ level: 2, coins });
});
