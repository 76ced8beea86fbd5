import { expect, test } from 'vitest';
import { startPlaying } from './startPlaying.ts';

test('an advert stands in nobody’s way, also when the game dies below it, and a watched video has paid', async () => {
  const { phone, player } = await startPlaying();
  /** Until the adverts have loaded, and one lies below the puzzle. */
  const waitForAdverts = async () => {
    for (let tries = 0; tries < 60 && !(await phone.read()).includes('Lemonade'); tries++) await phone.hurry(500);
  };
  // From the second level on, and after each puzzle.
  Object.assign(phone.server.configs.runtimes, { id: '1:1:0:0', w2ed: '2:100:60:4:25', bd: '1:0:0' });
  await player.findWords();
  await player.goOn();
  // Long enough to hear that there are adverts.
  await phone.hurry(20_000);
  await phone.restart({ hoursLater: 1 });
  await phone.see('grid_letter_');
  await waitForAdverts();

  await player.findWords();
  await phone.see('continueButton');
  await phone.tap('continueButton');
  await phone.see('grid_letter_');
  await phone.wait(1000);
  expect(await phone.read()).toContain('Close in');
  await phone.restart();
  await phone.see('grid_letter_');
  expect(await player.findWords(1)).toBe(1);

  await waitForAdverts();
  const { coins } = await player.saved();
  await phone.tap('w2e');
  await phone.see('watchNow');
  await phone.tap('watchNow');
  await phone.hurry(17_000);
  await phone.page.getByLabel('Close').last().tap();
  await phone.wait(100);
  await phone.restart();
  await phone.see('grid_letter_');
  expect((await player.saved()).coins).toBe(coins + 25);
  expect(phone.errors).toEqual([]);
});
