import { expect, test } from 'vitest';
import type { Phone } from './Phone.ts';
import { startPlaying } from './startPlaying.ts';

/** So often the app looks for news while the club is open. */
const NEWS = 4000;

const tapText = async (phone: Phone, text: string) => {
  const box = await phone.page.getByText(text, { exact: true }).last().boundingBox();
  if (!box) throw new Error(`"${text}" is not on the screen`);
  await phone.tap({ x: box.x + box.width / 2, y: box.y + box.height / 2 });
  await phone.wait(1000);
};
const say = async (phone: Phone, text: string) => {
  await phone.tap('chatButton');
  await phone.wait(500);
  await phone.write('messageField', text);
  await phone.tap('sendButton');
  await phone.hurry(NEWS);
};
const heard = (phone: Phone) => phone.page.locator('[data-key="message"]').allInnerTexts();

async function comeToClubs(phone: Phone): Promise<void> {
  await phone.see('gotItButton');
  await phone.tap('gotItButton');
  // A new player gets an account in the first seconds.
  await phone.hurry(15_000);
}

test('two players meet in a club, talk and help each other, also after one was away for an hour', async () => {
  const { phone, player } = await startPlaying({ level: 58, height: 640 });
  await phone.see('settingsButton');
  // An address that ends so opens the clubs at once. The other phone gets the same.
  await phone.openTab(`${phone.page.url()}#team`);
  await comeToClubs(phone);
  await tapText(phone, 'CREATE');
  await phone.write('clubName', 'Tea at Four');
  await phone.tap('saveClubButton');
  await phone.hurry(NEWS);
  expect(await player.saved()).toMatchObject({ coins: 100 });
  await tapText(phone, 'CHAT');
  expect(await phone.read()).toContain('Woohoo! Tea at Four created!');

  const other = await phone.openAnother();
  await comeToClubs(other);
  await other.write('searchField', 'A AT F');
  await other.tap('searchButton');
  await other.hurry(NEWS);
  await tapText(other, 'Join');
  await other.hurry(NEWS);
  await other.tap('joinButton');
  await other.hurry(NEWS);
  await say(other, 'found you');
  await phone.hurry(NEWS);
  await say(phone, 'hello there');
  await other.hurry(NEWS);
  expect(await heard(phone)).toEqual(expect.arrayContaining(['found you', 'hello there']));
  expect(await heard(other)).toEqual(expect.arrayContaining(['found you', 'hello there']));

  // Hints: the others are people of the servers, who have found the new club by now.
  await phone.tap('requestButton');
  await phone.hurry(NEWS);
  await other.hurry(NEWS);
  // However quickly one taps, one hint is given.
  await other.tap('giveHelp');
  await other.tap('giveHelp');
  await other.hurry(NEWS);
  await phone.hurry(NEWS);
  expect(await phone.read()).toContain('1/3');

  await other.setServersReachable(false);
  await say(other, 'where are you');
  await say(phone, 'I go on without you');
  await other.putAside({ hours: 1 });
  await other.setServersReachable(true);
  await other.hurry(2 * NEWS);
  await phone.hurry(NEWS);
  for (const text of ['where are you', 'I go on without you']) {
    for (const one of [phone, other]) expect((await heard(one)).filter((said) => said === text)).toHaveLength(1);
  }
  expect(await phone.read()).toContain('3/3');
  // Much has been said since.
  while ((await phone.middleOf('claimHelp')).y < 200) {
    await phone.drag([300, 400, 500].map((y) => ({ x: 180, y })));
    await phone.wait(1000);
  }
  await phone.tap('claimHelp');
  await phone.hurry(10_000);
  expect((await player.saved()).hints).toBe(3);
  expect([...phone.errors, ...other.errors]).toEqual([]);
});
