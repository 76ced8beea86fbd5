import { expect, test } from 'vitest';
import { startPlaying } from './startPlaying.ts';

test('whoever buys and collects gets it all, and then sees no advert and no offer for what they own', async () => {
  const { phone, player } = await startPlaying({ level: 110, height: 640 });
  const buy = async (pack: string) => {
    await phone.see(pack);
    await player.buy(pack);
    await phone.see('continueButton');
    await phone.tap('continueButton');
    await phone.wait(500);
  };
  const solveChallenges = async (days: number) => {
    for (let day = 0; day < days; day++) {
      await phone.restart({ hoursLater: 24 });
      const { lastChallenge } = await player.saved();
      await player.playUntil((saved) => saved.lastChallenge !== lastChallenge);
    }
  };

  // The last stamp of a set, and the first daily challenge. Then the coins run short, so that a deal begins.
  await player.playUntil(({ lastChallenge }) => lastChallenge !== '');
  await player.goOn();
  await phone.tap('nh');
  await phone.wait(3000);
  const { coins } = await player.saved();
  await phone.tap('storeButton');
  await buy('ld1_300');
  await buy('stack_1200');
  await phone.tap('backButton');
  await player.goOn();
  await phone.tap('backButton');
  await buy('noAdsButton');
  expect((await player.saved()).coins).toBe(coins + 300 + 1200);

  await phone.tap('collection');
  await phone.see('toast');
  expect(await phone.read()).toContain('You have completed the Once Upon a Time set!');
  await phone.tap('tab_quotes');
  await phone.see('quote');
  expect(await phone.read()).toContain('Collected on 08.01.27');

  player.popups.length = 0;
  player.habits.unshift('streakBanner', 'restoreButton');
  await solveChallenges(3);
  expect((await player.saved()).streak).toBe(3);
  // Two days without time: the shield saves only one. The streak is bought back.
  for (let day = 0; day < 2; day++) {
    await phone.restart({ hoursLater: 24 });
    await phone.see('giftBox_left');
  }
  await solveChallenges(2);
  const { level, streak } = await player.saved();
  expect(streak).toBe(5);
  await player.playUntil((saved) => saved.level > level);

  const count = (text: string) => player.popups.filter((popup) => popup.includes(text)).length;
  expect(count('7 days played')).toBe(1);
  expect(['Lemonade', 'Remove Ads', 'Earn FREE Coins'].map(count)).toEqual([0, 0, 0]);
  expect(await phone.read()).not.toContain('Lemonade');
  expect(phone.errors).toEqual([]);
});
