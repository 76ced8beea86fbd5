import { expect, test } from 'vitest';
import { startPlaying } from './startPlaying.ts';

test('a week of two puzzles a day, and some challenges, leads on, greets daily, and calls once to each event', async () => {
  const { phone, player } = await startPlaying({ level: 58 });
  for (let day = 0; day < 7; day++) {
    if (day > 0) await phone.restart({ hoursLater: 24 });
    await phone.see('ctaButton');
    const today = await player.saved();
    await player.playUntil(({ level }) => level === today.level + 2);
    // The first start only hears of daily challenges. Three in a row bring a shield.
    if (day > 0 && day <= 3) {
      await player.goOn();
      await phone.tap('dcKey');
      await player.playUntil(({ streak }) => streak === day);
    }
    expect((await player.saved()).coins).toBeGreaterThanOrEqual(today.coins);
  }
  const count = (text: string) => player.popups.filter((popup) => popup.includes(text)).length;
  expect(count('Daily Reward')).toBe(6);
  expect(count('enter the Wisdom Tournament')).toBe(1);
  expect(count('The Tournament has ended!')).toBe(1);
  // One race on Saturday, and one on Tuesday.
  expect(count('Master the River Race')).toBe(1);
  expect(count('Beat other players')).toBe(1);
  expect(phone.errors).toEqual([]);
});
