import { expect, test } from 'vitest';
import type { Point } from '../platform/motion/tweens.ts';
import { startPlaying } from './startPlaying.ts';

/** From page to page: what is tapped, and what can be touched where it leads. */
type Tour = [door: string | Point, there: string][];

const besideTheSheet = { x: 300, y: 40 };
const tour: Tour = [
  ['moreGamesButton', 'carousel'],
  ['backToGame', 'moreGamesButton'],
  ['backButton', 'guestButton'],
  ['door_Mini-games', 'game_Spelling'],
  [besideTheSheet, 'guestButton'],
  ['guestButton', 'moreGamesButton'],
  ['ctaButton', 'qcKey'],
  ['qcKey', 'dailySection'],
  ['backButton', 'qcKey'],
  ['storeButton', 'stack_500'],
  ['backButton', 'qcKey'],
  ['backButton', 'moreGamesButton'],
];
const film: Tour = [
  ['watchNow', 'film'],
  ['closeFilm', 'resumeFilm'],
  ['resumeFilm', 'film'],
];

test.each([640, 780])('whoever taps twice or swipes is led no further, at 360 × %i', async (height) => {
  const { phone, player } = await startPlaying({ level: 30, height });
  const links: string[] = [];
  await phone.page.context().exposeFunction('open', (url: string) => void links.push(url));
  const isThere = async (key: string) => (await player.reachable()).includes(key);

  await player.goOn();
  // Long enough to fetch what there is of quests, films and other games.
  await phone.hurry(30_000);
  await phone.restart({ hoursLater: 8 * 24 });
  await phone.hurry(5000);
  // Whoever can't await the game taps on until something comes: this time, the other games' wall. It waits for the first tap,
  // as a busy machine would be slower in tapping.
  const impatience = { x: 180, y: 0.52 * height };
  let goOn = () => {};
  const isTapped = new Promise<void>((resolve) => {
    goOn = resolve;
  });
  await phone.page.context().route('**/AdwallIndexView*.js', async (route) => {
    await isTapped;
    await route.continue();
  });
  await phone.restart();
  // Until the game has begun, it hears of no finger.
  await phone.page.locator('.frame').waitFor();
  await phone.tap(impatience);
  goOn();
  const tapOn = async () => {
    await phone.tap(impatience);
    await phone.wait(300);
  };
  await phone.waitUntil('the wall has come', () => isThere('carousel'), tapOn);
  await phone.tap(impatience);
  await phone.wait(500);
  expect(links).toEqual([]);

  const follow = async (ways: Tour, pause: number) => {
    for (const [door, there] of ways) {
      await phone.hurry(2000);
      const place = typeof door === 'string' ? await phone.middleOf(door) : door;
      await phone.tap(place);
      await phone.wait(pause);
      await phone.tap(place);
      await phone.wait(2000);
      const found = (await isThere(there)) ? there : await player.reachable();
      expect({ door, pause, found, links }).toEqual({ door, pause, found: there, links: [] });
    }
  };
  const swipe = async (...keys: string[]) => {
    for (const key of keys) {
      const { x, y } = await phone.middleOf(key);
      await phone.drag([40, 20, 0, -20, -40].map((way) => ({ x, y: y + way })));
    }
    await phone.wait(500);
    expect(links).toEqual([]);
  };
  await swipe('game_41', 'game_45', 'carousel');
  await phone.tap('backToGame');
  await player.goOn();
  await phone.tap('backButton');
  await phone.see('home');
  await phone.tap('home');
  for (const pause of [150, 300, 600]) await follow(tour, pause);

  // Elsewhere, a quick tap means what has come.
  await phone.tap('moreGamesButton');
  await phone.wait(150);
  await phone.tap('game_41');
  await phone.wait(500);
  expect(links.splice(0)).toHaveLength(1);
  await phone.tap('backToGame');
  await phone.hurry(1000);

  await phone.tap('ctaButton');
  await player.goOn();
  await player.findWords();
  await player.goOn();
  // Films come last of all.
  await phone.hurry(60_000);
  await phone.page.evaluate(() => host?.always('advert', 'refused'));
  for (const pause of [150, 300, 600]) {
    await phone.tap('w2e');
    await phone.see('notAgain');
    // Otherwise the game asks only once.
    await phone.tap('notAgain');
    await follow(film, pause);
    await swipe('film');
    await phone.page.locator('video').evaluate((video: HTMLVideoElement) => {
      video.currentTime = video.duration - 0.2;
    });
    await phone.page.locator('[data-key="endCard"]').waitFor();
    await swipe('endCard');
    await follow([['closeFilm', 'qcKey']], pause);
  }
  expect(phone.errors).toEqual([]);
});
