import { expect, test } from 'vitest';
import { startPlaying } from './startPlaying.ts';

test('the next day goes on where the last one ended, without servers and adverts, too', async () => {
  const { phone, player } = await startPlaying();
  await player.findWords();
  await player.goOn();
  await player.findWords(1);
  const { toFind, coins } = await player.saved();
  // Long enough to hear that there are daily rewards.
  await phone.hurry(20_000);

  await phone.setServersReachable(false);
  await phone.restart({ hoursLater: 24 });
  // On a busy machine the game may still be on its way.
  await phone.page.waitForFunction('globalThis.host');
  await phone.page.evaluate("host.always('advert', 'refused')");
  await phone.see('giftBox_left');
  await phone.tap('giftBox_left');
  await phone.wait(3500);
  expect((await player.saved()).coins).toBe(coins + 10);
  expect(await phone.read()).toMatch(/ITALY\n1\/10\nPlay Level 2/);
  await phone.tap('countryCard');
  await phone.see('backButton');
  expect(await phone.read()).toMatch(/ITALY\n1\/10\nUNITED STATES\nLevel 11/);
  await phone.tap('backButton');
  await phone.see('ctaButton');
  await phone.tap('ctaButton');
  await phone.see('grid_letter_');
  expect((await player.saved()).toFind).toEqual(toFind);
  await phone.tap('rotate');
  await phone.wait(1300);
  await player.findWords();
  await player.goOn();
  expect(await player.saved()).toMatchObject({ level: 3, wisdom: 6 });

  await phone.setServersReachable(true);
  await phone.hurry(60_000);
  expect(phone.server.table('games').all()).toMatchObject([{ progress: { pc: 3, ws: 6 } }]);
  expect(phone.errors).toEqual([]);
});
