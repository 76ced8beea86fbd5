import { expect, test } from 'vitest';
import type { Phone } from './Phone.ts';
import type { Player } from './Player.ts';
import { startPlaying } from './startPlaying.ts';

test('a week of two puzzles a day always leads on, greets once a day, and calls once to each event', async () => {
  const { phone, player } = await startPlaying({ level: 58 });
  const popups: string[] = [];
  for (let day = 0; day < 7; day++) {
    if (day > 0) await phone.restart({ hoursLater: 24 });
    await phone.see('ctaButton');
    const { level, coins } = await player.saved();
    popups.push(...(await playOn(phone, player, level + 2)));
    expect((await player.saved()).coins).toBeGreaterThanOrEqual(coins);
  }
  const count = (text: string) => popups.filter((popup) => popup.includes(text)).length;
  expect(count('Daily Reward')).toBe(6);
  expect(count('enter the Wisdom Tournament')).toBe(1);
  expect(count('The Tournament has ended!')).toBe(1);
  expect(count('Master the River Race')).toBe(1);
  expect(phone.errors).toEqual([]);
}, 300_000);

/** Does whatever the screen asks for until the player has reached the level. Answers what the popups on the way said. */
async function playOn(phone: Phone, player: Player, level: number): Promise<string[]> {
  const popups: string[] = [];
  const last = (key: string) => phone.page.locator(`[data-key^="${key}"]`).last();
  const advert = phone.page.locator('section', { hasText: 'Cold, sour and made up.' });
  const tapFirstOf = async (...keys: string[]) => {
    for (const key of keys) {
      if (!(await last(key).isVisible())) continue;
      await phone.tap(key);
      return true;
    }
    return false;
  };
  for (let step = 0; (await player.saved()).level < level; step++) {
    if (step === 100) throw new Error(`The game leads nowhere from here: ${await phone.read()}`);
    // Everything that comes by itself has come by then.
    await phone.wait(2000);
    if (await advert.isVisible()) {
      const cross = advert.getByLabel('Close');
      if (await cross.isVisible()) await cross.tap();
    } else if (await last('popup').isVisible()) {
      const text = (await last('popup').innerText()).replaceAll(/\s+/g, ' ');
      if (await tapFirstOf('giftBox_left', 'closeButton')) popups.push(text);
      await phone.wait(2000);
    } else if (await last('ftueCard').isVisible()) {
      await player.followTutorial();
    } else if (!(await tapFirstOf('continueButton', 'ctaButton')) && (await last('grid_letter_').isVisible())) {
      await player.findWords();
    }
  }
  return popups;
}
