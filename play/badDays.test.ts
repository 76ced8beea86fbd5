import { expect, test } from 'vitest';
import { startPlaying } from './startPlaying.ts';

test('whatever dies, waits or fails on bad days, each gift and purchase comes once, and the game leads on', async () => {
  const { phone, player } = await startPlaying({ level: 45 });
  await phone.see('ctaButton');
  // Long enough to hear what there will be tomorrow.
  await phone.hurry(20_000);

  // The country's gift is open, but not collected.
  await player.goOn();
  await player.findWords();
  await phone.see('countryReward');
  await phone.restart();
  await phone.see('grid_letter_');
  expect(await player.saved()).toMatchObject({ level: 46, coins: 200 + 50 });

  await phone.tap('storeButton');
  await phone.see('treasure_700');
  await player.buy('stack_500', 'pending');
  await player.buy('treasure_700', 'pending');
  await phone.enterCafe();
  await phone.restart({ hoursLater: 24 });
  for (const purchase of ['500 Coins', 'Treasure Bundle']) {
    await phone.see('continueButton');
    await phone.wait(1000);
    expect(await phone.read()).toContain(purchase);
    // The day's gift waits.
    expect(await phone.read()).not.toContain('Daily Reward');
    await phone.tap('continueButton');
    await phone.wait(500);
  }
  await phone.see('giftBox_left');
  await phone.tap('giftBox_left');
  await phone.restart();
  const coins = 200 + 50 + 500 + 700 + 10;

  // A tutorial leads to the day's challenge.
  await player.goOn();
  expect(await player.saved()).toMatchObject({ level: 46, coins });
  await player.findWords();
  await phone.see('streakCircle');
  await phone.restart();
  await phone.see('grid_letter_');
  await phone.tap('backButton');
  await phone.see('streakBanner');
  expect(await phone.read()).toMatch(/\n1\nDAY\n/);

  await phone.setServersReachable(true);
  await player.playUntil(({ level }) => level === 47);
  await phone.hurry(60_000);
  expect(player.synced()).toEqual({ level: 47, coins });
  expect(player.popups).toEqual([]);
  expect(phone.errors).toEqual([]);
});
