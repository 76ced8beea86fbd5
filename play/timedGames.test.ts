import { expect, test } from 'vitest';
import type { Room } from '../server/rooms.ts';
import { SAVE } from './Player.ts';
import { startPlaying } from './startPlaying.ts';

test('a game against the clock is played twice, left for another, and has paid its winner when they come back', async () => {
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

  // None of the rivals goes on playing.
  const rooms = phone.server.table<Room>('rooms');
  for (const room of rooms.all()) {
    rooms.set(room.id, { ...room, rivals: room.rivals.map((rival) => ({ ...rival, pace: 0 })) });
  }
  const coins = async () => JSON.parse((await phone.readText(SAVE)) ?? '{}').ge?.cash;
  const before = await coins();
  for (const days of [9, 1]) {
    await phone.restart({ hoursLater: 24 * days });
    await phone.see('game_Letter');
    await phone.wait(1000);
    const hasToldOfIt = (await phone.read()).includes(
      'You came first in the Letter Rush Tournament: 150 coins for you!',
    );
    expect([hasToldOfIt, await coins()]).toEqual([days === 9, before + 150]);
  }
  expect(phone.errors).toEqual([]);
});
