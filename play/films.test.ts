import { expect, test } from 'vitest';
import { startPlaying } from './startPlaying.ts';

test('where the advertisers have nothing, a film of our own pays whoever watches it to its end', async () => {
  const { phone, player } = await startPlaying({ level: 30 });
  await player.goOn();
  // With the next puzzle, there are videos to watch.
  await player.findWords();
  await player.goOn();
  // Adverts come last of all, and the films after them.
  await phone.hurry(60_000);
  await phone.page.evaluate(() => host?.always('advert', 'refused'));
  const coinsAfter = async (watch: () => Promise<void>) => {
    await phone.tap('w2e');
    await phone.hurry(1000);
    if ((await phone.page.locator('[data-key="watchNow"]').count()) > 0) await phone.tap('watchNow');
    await phone.see('closeFilm');
    expect(await phone.read()).toContain('Seconds remaining');
    await watch();
    await phone.see('grid_letter_');
    await phone.hurry(3000);
    return (await player.saved()).coins;
  };
  const { coins } = await player.saved();
  const leave = async () => {
    await phone.tap('closeFilm');
    await phone.see('loseReward');
    await phone.tap('loseReward');
  };
  expect(await coinsAfter(leave)).toBe(coins);
  const watchToEnd = async () => {
    await phone.page.locator('video').evaluate((film: HTMLVideoElement) => {
      film.currentTime = film.duration - 0.2;
    });
    await phone.page.locator('[data-key="endCard"]').waitFor();
  };
  const watch = async () => {
    await watchToEnd();
    await phone.tap('closeFilm');
  };
  expect(await coinsAfter(watch)).toBe(coins + 25);
  // The phone needs room for the store, to which the film has led.
  const watchAndDie = async () => {
    await watchToEnd();
    await phone.restart();
    // It is paid once the player can read that.
    await phone.hurry(20_000);
  };
  expect(await coinsAfter(watchAndDie)).toBe(coins + 50);
  expect(phone.errors).toEqual([]);
});
