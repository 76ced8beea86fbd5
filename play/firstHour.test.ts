import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { build } from 'vite';
import { afterAll, beforeAll, expect, onTestFinished, test } from 'vitest';
import { Phone } from './Phone.ts';
import { Player } from './Player.ts';

let built: string;
beforeAll(async () => {
  built = await mkdtemp(join(tmpdir(), 'built-game-'));
  // As players get it, not as tests do.
  process.env.NODE_ENV = 'production';
  await build({ logLevel: 'error', build: { outDir: built } });
}, 180_000);
afterAll(() => rm(built, { recursive: true }));

async function startPlaying() {
  const phone = await Phone.open({ built, isStill: true });
  onTestFinished(() => phone.close());
  const player = new Player(phone);
  await phone.see('grid_letter_');
  return { phone, player };
}

test('a new player travels through two countries, and loses nothing when the game dies on the way', async () => {
  const { phone, player } = await startPlaying();
  const lastLevels = [10, 25];
  /** In ms after a level's last word: before the puzzle counts, before the outro opens, and in it. */
  const deaths: Record<number, number> = { 4: 0, 10: 1200, 25: 4000 };
  let wisdom = 0;
  let coins = 200;
  for (let level = 1; level <= 26; level++) {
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
}, 180_000);

test('the next day goes on where the last one ended, without servers, adverts and permissions too', async () => {
  const { phone, player } = await startPlaying();
  await player.findWords();
  await player.goOn();
  await player.findWords(1);
  const { toFind } = await player.saved();

  await phone.setServersReachable(false);
  await phone.restart({ hoursLater: 24 });
  await phone.page.evaluate("host.always('advert', 'refused'); host.always('notifications', 'denied')");
  await phone.see('ctaButton');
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
  await phone.wait(60_000);
  expect(Object.values(phone.server.table('games'))).toMatchObject([{ progress: { pc: 3, ws: 6 } }]);
  expect(phone.errors).toEqual([]);
}, 60_000);
