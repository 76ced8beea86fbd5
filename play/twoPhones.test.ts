import { expect, test } from 'vitest';
import { Player } from './Player.ts';
import { startPlaying } from './startPlaying.ts';

/** By then, whoever has logged in has told the servers of everything. */
const SYNCED = 70_000;

test('two phones of one player come to the same game and lose no coin, though one was offline with a wrong clock', async () => {
  const { phone, player } = await startPlaying({ level: 58 });
  await phone.see('settingsButton');
  await player.logIn();
  await phone.wait(SYNCED);
  const newPhone = await phone.openAnother();
  const sister = new Player(newPhone);
  await sister.begin();
  await sister.findWords();
  await sister.goOn();
  await newPhone.tap('backButton');
  await newPhone.see('settingsButton');
  await sister.logIn();
  await newPhone.wait(SYNCED);
  const { coins } = await player.saved();
  expect(await sister.saved()).toMatchObject({ level: 58, coins });

  await phone.setServersReachable(false);
  await phone.restart({ hoursLater: 24 });
  await phone.setClock({ hours: 365 * 24 });
  await player.playUntil(({ level }) => level === 59);
  await phone.setClock({ hours: -365 * 24 });
  const alone = await player.saved();
  await newPhone.putAside({ hours: 1 });
  await sister.playUntil(({ level }) => level === 60);
  const online = await sister.saved();

  await phone.setServersReachable(true);
  await phone.wait(2 * SYNCED);
  await player.goOn();
  await newPhone.wait(SYNCED);
  const all = { level: 60, coins: alone.coins + online.coins - coins };
  expect(await player.saved()).toMatchObject(all);
  expect(await sister.saved()).toMatchObject(all);
  expect(player.synced()).toEqual(all);
  expect([...phone.errors, ...newPhone.errors]).toEqual([]);
}, 300_000);
