import { expect, test } from 'vitest';
import { startPlaying } from './startPlaying.ts';

test('on the third day there are quests, and whoever finishes one hears of it and is paid once', async () => {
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
  expect(await phone.read()).toContain("Solve today's Daily Challenge");
  await player.goOn();
  expect(await hasDot()).toBe(true);

  const { coins } = await player.saved();
  await phone.tap('qcKey');
  await phone.see('quest_d3');
  await phone.setServersReachable(false);
  await phone.tap('quest_d3');
  await phone.wait(500);
  expect(await phone.read()).toContain('not connected to the internet');
  await phone.setServersReachable(true);
  await phone.tap('quest_d3');
  await phone.wait(200);
  // The game dies while the coins still fly.
  await phone.restart();
  await player.goOn();
  expect((await player.saved()).coins).toBe(coins + 25);
  expect(await hasDot()).toBe(false);
  await phone.tap('qcKey');
  await phone.see('quest_d3');
  await phone.tap('quest_d3');
  await phone.tap('backButton');
  await phone.see('grid_letter_');
  expect((await player.saved()).coins).toBe(coins + 25);
  expect(phone.errors).toEqual([]);
});
