import { expect, test } from 'vitest';
import { Player } from './Player.ts';
import { startPlaying } from './startPlaying.ts';

/** By then, whoever has logged in has told the servers of everything. */
const SYNCED = 70_000;

test('phone and tablet of one player come to the same game and lose no coin, though one was offline with a wrong clock', async () => {
  const { phone, player } = await startPlaying({ level: 58 });
  await phone.see('settingsButton');
  const code = await player.logIn();
  await phone.hurry(SYNCED);
  const tablet = await phone.openAnother();
  const onTablet = new Player(tablet);
  await onTablet.begin();
  await onTablet.findWords();
  await onTablet.goOn();
  await tablet.tap('backButton');
  await tablet.see('settingsButton');
  await onTablet.logIn(code);
  await tablet.hurry(SYNCED);
  const { coins } = await player.saved();
  expect(await onTablet.saved()).toMatchObject({ level: 58, coins });

  // The next day.
  await phone.setServersReachable(false);
  await phone.restart({ hoursLater: 24 });
  await phone.setClock({ hours: 365 * 24 });
  await player.playUntil(({ level }) => level === 59);
  await phone.setClock({ hours: -365 * 24 });
  const offline = await player.saved();
  await tablet.putAside({ hours: 1 });
  await onTablet.playUntil(({ level }) => level === 60);
  const online = await onTablet.saved();

  await phone.setServersReachable(true);
  await phone.hurry(2 * SYNCED);
  await player.goOn();
  await tablet.hurry(SYNCED);
  // Whichever has told the servers last, the other one hears of it when the player takes it up again.
  for (const device of [phone, tablet]) {
    await device.putAside({ hours: 0 });
    await device.hurry(SYNCED);
  }
  const all = { level: 60, coins: offline.coins + online.coins - coins };
  expect(await player.saved()).toMatchObject(all);
  expect(await onTablet.saved()).toMatchObject(all);
  expect(player.synced()).toEqual(all);
  expect([...phone.errors, ...tablet.errors]).toEqual([]);
});
