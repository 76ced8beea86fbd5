import { expect, test } from 'vitest';
import { startPlaying } from './startPlaying.ts';

test('the small games open from the app’s doors, and a hunt’s letters outlive a killed game', async () => {
  const { phone } = await startPlaying({ level: 30 });
  const address = phone.page.url();
  const letters = () => phone.page.locator('footer b').allInnerTexts();

  await phone.openTab(`${address}#letterhunt`);
  await phone.see('playButton');
  const given = await letters();
  expect(given.filter((text) => /^[A-Z]$/.test(text))).toHaveLength(3);
  await phone.tap('playButton');
  await phone.wait(300);
  await phone.restart();
  await phone.see('rulesButton');
  await phone.wait(3000);
  expect(await letters()).toEqual(given);

  await phone.openTab(`${address}#minigames`);
  await phone.see('game_Spelling');
  await phone.tap('game_Spelling');
  await phone.see('continueButton');
  await phone.tap('continueButton');
  await phone.see('choice_separate');
  await phone.tap('choice_separate');
  await phone.wait(3000);
  expect(await phone.read()).toContain('Score:100');

  await phone.openTab(`${address}#minigames`);
  await phone.see('game_Guess');
  await phone.tap('game_Guess The Clue');
  await phone.see('plate_letter_');
  expect(await phone.read()).toContain('Thousands of bees worked on this jar');
  expect(phone.errors).toEqual([]);
});
