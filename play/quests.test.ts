import { expect, test } from 'vitest';
import { startPlaying } from './startPlaying.ts';

test('on the third day there are quests, and whoever finishes one hears of it', async () => {
  const { phone, player } = await startPlaying({ level: 30 });
  await player.goOn();
  await phone.hurry(20_000);
  await phone.restart({ hoursLater: 48 });
  const hasDot = async () => (await phone.page.locator('[data-key="qcKey"] i').count()) > 0;
  // The tutorial leads to the day's challenge.
  await player.goOn();
  expect(await hasDot()).toBe(false);
  await player.findWords();
  await phone.wait(500);
  expect(await phone.read()).toContain('Solve today’s Daily Challenge');
  await player.goOn();
  expect(await hasDot()).toBe(true);
  expect(phone.errors).toEqual([]);
});
