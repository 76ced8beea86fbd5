import { expect, test } from 'vitest';
import { startPlaying } from './startPlaying.ts';

test('a game against the clock is played twice, and left for those that are still to be played', async () => {
  const { phone } = await startPlaying({ level: 12, height: 640 });
  await phone.openTab(`${phone.page.url()}#minigames`);
  await phone.see('game_Letter');
  await phone.tap('game_Letter Rush');
  await phone.see('roundIntro');
  await phone.tap('roundIntro');
  await phone.wait(500);
  const tiles = phone.page.locator('[data-key^="plate_letter_"]');
  const keys = await tiles.evaluateAll((found) => found.map((tile) => tile.getAttribute('data-key') ?? ''));
  const keyOf = (letter: string) => keys.find((key) => key.endsWith(letter)) ?? '';
  await phone.drag(await Promise.all([...'BEST'].map((letter) => phone.middleOf(keyOf(letter)))));
  await phone.wait(500);
  expect(await phone.read()).toMatch(/BEST\s+Time\s+00:59\s+Points\s+4/);
  await phone.hurry(64_000);
  expect(await phone.read()).toContain('Words found: 1/');
  await phone.tap('playAnother');
  await phone.see('roundIntro');
  await phone.tap('roundIntro');
  await phone.tap('backButton');
  await phone.see('quitButton');
  await phone.tap('quitButton');
  await phone.wait(1000);
  expect(await phone.read()).toContain('1 ticket');
  expect(phone.errors).toEqual([]);
});
