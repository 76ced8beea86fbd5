import { expect, test } from 'vitest';
import type { Phone } from './Phone.ts';
import { startPlaying } from './startPlaying.ts';

/** Somebody opens the game by an address that leads to the clubs, and has read how these work. */
async function comeToClubs(phone: Phone): Promise<void> {
  await phone.page.goto(new URL('#team', phone.page.url()).href);
  await phone.page.reload();
  await phone.see('gotItButton');
  await phone.tap('gotItButton');
  await phone.wait(500);
}

/** Touches a field and writes with the phone's keyboard. */
async function write(phone: Phone, field: string, text: string): Promise<void> {
  await phone.tap(field);
  await phone.page.keyboard.insertText(text);
}

async function say(phone: Phone, text: string): Promise<void> {
  await phone.tap('chatButton');
  await phone.page.keyboard.insertText(text);
  await phone.tap('sendButton');
  await phone.hurry(4000);
}

test('one player founds a club, another finds it; they talk and help each other, also after an hour offline', async () => {
  const { phone: ada, player } = await startPlaying({ level: 58, height: 640 });
  await comeToClubs(ada);
  const { coins } = await player.saved();
  await ada.tap('tab_create');
  await write(ada, 'clubName', 'Tea and Leaves');
  await ada.tap('saveClubButton');
  await ada.see('tab_chat');
  expect((await player.saved()).coins).toBe(coins - 100);
  await ada.tap('tab_chat');
  await ada.see('notice');
  expect(await ada.read()).toContain('Woohoo! Tea and Leaves created!');

  const bo = await ada.openAnother();
  await comeToClubs(bo);
  await write(bo, 'searchField', 'tea a');
  await bo.tap('searchButton');
  await bo.see('club_');
  await bo.page.getByRole('button', { name: 'Tea and Leaves' }).tap();
  await bo.see('joinButton');
  await bo.tap('joinButton');
  await bo.see('chatButton');
  await say(bo, 'Hello Ada!');
  await ada.hurry(4000);
  expect(await ada.read()).toContain('Hello Ada!');

  await bo.setServersReachable(false);
  await say(bo, 'Are you there?');
  await say(ada, 'Where have you gone?');
  await bo.putAside({ hours: 1 });
  await bo.setServersReachable(true);
  await bo.hurry(10_000);
  await ada.hurry(10_000);
  for (const phone of [ada, bo]) {
    const said = await phone.read();
    for (const text of ['Hello Ada!', 'Are you there?', 'Where have you gone?'])
      expect(said.split(text)).toHaveLength(2);
  }
  await bo.tap('requestButton');
  await bo.hurry(4000);
  await ada.see('giveHelp');
  await ada.tap('giveHelp');
  await ada.tap('giveHelp');
  await ada.hurry(4000);
  await bo.hurry(4000);
  expect(await bo.read()).toContain('1/3');
  expect([...ada.errors, ...bo.errors]).toEqual([]);
});
