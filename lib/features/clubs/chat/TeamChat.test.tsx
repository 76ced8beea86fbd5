import { expect, test } from 'vitest';
import { cdp } from 'vitest/browser';
import * as frame from '../../../../platform/frame.ts';
import { find, frames, lift, middleOf, press, tap } from '../../../../platform/testing/views.tsx';
import * as Util from '../../../core/Util/index.ts';
import { showClub } from '../testing/showClub.tsx';

const said = () => [...document.querySelectorAll<HTMLElement>('[data-key="message"]')];
const isThere = (key: string) => document.querySelector(`[data-key="${key}"]`) !== null;

/** What stylesheets move has come to rest, but for what turns without end. */
async function rest(): Promise<void> {
  const isMoving = ({ effect, playState }: Animation) =>
    playState === 'running' && effect?.getComputedTiming().iterations === 1;
  do await frames(2);
  while (document.getAnimations().some(isMoving));
}

test('of a long talk little is drawn, and whoever reads in it stays there when something new is said', async () => {
  const { write } = await showClub({ tab: 2 });
  for (let i = 0; i < 100; i++) write('Bo', `${i} ${'word '.repeat(i % 30)}`);
  await rest();
  expect(said().length).toBeLessThan(40);
  const list = said()[0]?.closest('[data-scrolls]') as HTMLElement;
  list.scrollTop = -1500;
  await rest();
  const read = said()[8];
  const top = read?.getBoundingClientRect().top ?? 0;
  write('Cy', 'new '.repeat(40));
  await rest();
  expect(read?.isConnected).toBe(true);
  // Lists stand on whole pixels, their rows don't.
  expect(read?.getBoundingClientRect().top).toBeCloseTo(top, 0);
  list.scrollTop = 0;
  await rest();
  expect(said()[0]?.textContent).toContain('new');
});

test('a player writes above the keyboard, and all that is said is text', async () => {
  const { deliver, told } = await showClub({ tab: 2, height: 640 });
  // At its upper edge, where the field that takes its place doesn't reach.
  const { x, y } = middleOf(find('chatButton'));
  await press({ x, y: y - 14 });
  await lift();
  const field = find('messageField') as HTMLInputElement;
  expect(document.activeElement).toBe(field);
  frame.keyboardHeight.value = 320;
  await frames();
  expect(find('sendButton').getBoundingClientRect().bottom).toBeLessThan(320);

  // The keyboard composes a word of which one letter can't be sent.
  await cdp().send('Input.imeSetComposition', { text: 'Olé', selectionStart: 3, selectionEnd: 3 });
  await tap(find('sendButton'));
  expect([field.value, told('sendMessageToGroup')]).toEqual(['Ol', []]);
  field.select();
  await cdp().send('Input.insertText', { text: '<b>Hi</b> sys:team:lt: 😀 & “bye”… – ' });
  // Nothing of this is left out.
  await cdp().send('Input.imeSetComposition', { text: 'I’m', selectionStart: 3, selectionEnd: 3 });
  expect(document.activeElement).toBe(field);
  await tap(find('sendButton'));
  deliver();
  frame.keyboardHeight.value = 0;
  await rest();
  const text = `bHib systeamlt  & "bye"... - I'm`;
  expect([told('sendMessageToGroup').map(({ message }) => message), field.value]).toEqual([[text], '']);
  expect([said()[0]?.textContent, isThere('chatButton')]).toEqual([text, true]);

  // Whoever taps there to write more asks for no hints.
  await tap(find('requestButton'));
  expect(told('sendMessageToGroup')).toHaveLength(1);
});

test("the player's own words stand on the right, those of others on the left", async () => {
  const { write } = await showClub({ tab: 2 });
  write('Bo', 'Hello!');
  write('me', 'Hi!');
  await rest();
  const sides = said().map((text) => {
    const { left, right } = text.getBoundingClientRect();
    return [text.textContent, left + right > innerWidth ? 'right' : 'left'];
  });
  expect(Object.fromEntries(sides)).toEqual({ 'Hello!': 'left', 'Hi!': 'right' });
});

test('the name of somebody who has left the club takes one line, too', async () => {
  const { write } = await showClub({ tab: 2 });
  for (const from of ['Bo', '498c3d7c-c2fd-4b5d-9862-0a7c51e35ac0']) write(from, 'Hello!');
  await rest();
  const [left, member] = said().map(({ parentElement }) => parentElement?.offsetHeight);
  expect(left).toBe(member);
});

test('markup of another player stays text', async () => {
  const { write } = await showClub({ tab: 2 });
  const markup = '<img src=x onerror="document.title=1"> http://example.com';
  write('Bo', markup);
  await frames(2);
  expect(said().map(({ innerHTML }) => innerHTML)).toEqual([markup.replace('<', '&lt;').replace('>', '&gt;')]);
});

test('two taps on "Help" give one hint; who has got all of theirs takes them, and the card goes', async () => {
  const { deliver, time, told, write } = await showClub({ tab: 2 });
  const end = Util.getCurrentTimestamp() + 1000;
  write('Bo', `sys:gift:ask:team/normal_hint/Bo/${end}/3`);
  await rest();
  await tap(find('giveHelp'));
  await tap(find('giveHelp'));
  deliver();
  await frames(2);
  // The player sees their hint arrive, and something in the card comes to rest before that.
  find('helpRequest').dispatchEvent(new Event('animationend', { bubbles: true }));
  await frames(2);
  expect(find('helpRequest').textContent).toContain('1/3');
  await rest();
  expect(told('sendMessageToGroup').map(({ message }) => message)).toEqual([
    `sys:gift:give:team/normal_hint/me/${end}/Bo`,
  ]);
  await expect.poll(() => isThere('giveHelp')).toBe(false);

  await tap(find('requestButton'));
  deliver();
  await rest();
  expect(find('requestButton').textContent).toBe('01h 00m');
  const expiry = Util.getCurrentTimestamp() + 86_400;
  for (const giver of ['Bo', 'Cy']) write(giver, `sys:gift:give:team/normal_hint/${giver}/${expiry}/me`);
  await rest();
  await tap(find('claimHelp'));
  expect([find('helpRequest').textContent, told('giftClaim')]).toEqual([expect.stringContaining('2/3'), []]);
  write('Di', `sys:gift:give:team/normal_hint/Di/${expiry}/me`);
  await rest();
  await tap(find('claimHelp'));
  await rest();
  expect(told('giftClaim')).toEqual([{ a: 'giftClaim', gift: 'normal_hint', count: 1, expiry }]);
  await time.advance(999);
  expect([isThere('claimHelp'), isThere('rewardClaimed')]).toEqual([false, true]);
  await time.advance(300);
  await frames(2);
  expect(isThere('rewardClaimed')).toBe(false);
});
