import { expect, test } from 'vitest';
import type { Phone } from './Phone.ts';
import type { Player } from './Player.ts';
import { startPlaying } from './startPlaying.ts';

test('a new player travels through two countries, and loses nothing when the game dies on the way', async () => {
  const { phone, player } = await startPlaying();
  const lastLevels = [10, 25];
  /** In ms after a level's last word: before the puzzle counts, before the outro opens, and in it. */
  const deaths: Record<number, number> = { 4: 0, 9: 1200, 25: 4000 };
  let wisdom = 0;
  let coins = 200;
  for (let level = 1; level <= 26; level++) {
    if (level === 25) await solveDailyChallenge(phone, player);
    expect(await phone.read()).toMatch(new RegExp(`Level ${level}\n(.*\n)?${coins}\n`));
    wisdom += await player.findWords();
    if (lastLevels.includes(level)) coins += 50;
    const death = deaths[level];
    if (death !== undefined) {
      await phone.wait(death);
      await phone.restart();
      await phone.see('grid_letter_');
    }
    if (!death) await player.goOn();
    expect(await player.saved()).toMatchObject({ level: level + 1, wisdom, coins });
  }
  expect(phone.errors).toEqual([]);
});

/** The tutorial leads from the puzzle to the first one. Then the player goes back to where they were. */
async function solveDailyChallenge(phone: Phone, player: Player): Promise<void> {
  await player.findWords();
  await phone.see('streakCircle');
  await phone.wait(5000);
  expect(await phone.read()).toMatch(/Current Streak\n(.*\n)*1\nDAY\n(.*\n)*Back to Level 25/);
  await phone.tap('ctaButton');
  await phone.see('grid_letter_');
}
