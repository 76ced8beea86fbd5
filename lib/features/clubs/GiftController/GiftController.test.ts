import { expect, test } from 'vitest';
import { startClubs } from '../testing/startClubs.ts';

const NOW = new Date('2026-03-02T10:00').getTime() / 1000;
const DAY = 86_400;

/** The app's chat brings back what the player writes. */
async function startInChat(config = {}) {
  const game = await startClubs({});
  game.send('team', 'sti', { teamId: '7' });
  game.open(config);
  const { told, write } = game;
  let heard = 0;
  const echo = () => {
    const sent = told('chat', 'sendMessageToGroup').slice(heard);
    heard += sent.length;
    for (const { message } of sent) write('7', 'me', `${message}`);
  };
  const give = (giver: string, asker = 'me', expiry = NOW + DAY) =>
    write('7', giver, `sys:gift:give:team/normal_hint/${giver}/${expiry}/${asker}`);
  const find = (asker = 'me', expiry = NOW + DAY) =>
    game.GiftController.findRequest('team', 'normal_hint', asker, expiry);
  return { ...game, echo, give, find };
}

test('three members help with a request, which is then claimed once', async () => {
  const { echo, find, give, TeamConfig, TeamGifting, told } = await startInChat();
  expect([TeamGifting.canAskForGift(), TeamGifting.canAskForGift()]).toEqual([true, false]);
  expect(find()).toBeUndefined();
  echo();
  expect(find()).toMatchObject({ maxGifts: 3, responses: [] });
  expect(told('team', 'giftRequest')).toEqual([{ a: 'giftRequest', nextRequestAt: NOW + 3600 }]);
  expect([TeamConfig.config.value.nextGiftRequestAt, TeamGifting.canAskForGift()]).toEqual([NOW + 3600, false]);

  const claim = () => TeamGifting.claimGiftReceived('normal_hint', 'me', NOW + DAY);
  for (const giver of ['Bo', 'Bo', 'Cy']) give(giver);
  expect([find()?.responses, claim()]).toEqual([[{ id: 'Bo' }, { id: 'Cy' }], false]);
  for (const giver of ['Di', 'Ed']) give(giver);
  expect([claim(), claim(), find()]).toEqual([true, false, undefined]);
  expect(told('team', 'giftClaim')).toEqual([{ a: 'giftClaim', gift: 'normal_hint', count: 1, expiry: NOW + DAY }]);
});

test('the player helps once, and only as long as hints are wanted', async () => {
  const { echo, find, give, TeamGifting, told, write } = await startInChat();
  const help = (asker: string) => TeamGifting.canSendGift('normal_hint', asker, NOW + DAY);
  for (const asker of ['Bo', 'Bo', 'Cy']) write('7', asker, `sys:gift:ask:team/normal_hint/${asker}/${NOW + DAY}/2`);
  expect([help('Bo'), help('Bo')]).toEqual([true, false]);
  echo();
  expect([find('Bo'), help('Bo'), told('chat', 'sendMessageToGroup').length]).toEqual([undefined, false, 1]);
  give('Di', 'Cy');
  expect(find('Cy')?.responses).toEqual([{ id: 'Di' }]);
  give('Ed', 'Cy');
  expect([find('Cy'), help('Cy')]).toEqual([undefined, false]);
});

test.each([
  ['in another’s name', `Cy/${NOW + DAY}/3`],
  ['without an end', 'Bo/soon/3'],
  ['for nothing', `Bo/${NOW + DAY}/0`],
  ['that is over', `Bo/${NOW - 1}/3`],
  ['cut off', `Bo/${NOW + DAY}`],
])('a request %s is only a message', async (_, details) => {
  const { ChatController, GiftController, write } = await startInChat();
  write('7', 'Bo', `sys:gift:ask:team/normal_hint/${details}`);
  expect(GiftController.activeGiftRequests).toEqual({ canSend: [], canReceive: [] });
  expect(ChatController.getChatHistoryForContact('t_7')?.messages).toHaveLength(1);
});

test('a request ends with its time, unless there is something to claim', async () => {
  const { echo, find, give, GiftController, send, write } = await startInChat();
  send('gift', 'ask', { category: 'team', gift: 'normal_hint', expiry: NOW + 5, numGifts: 1 });
  send('gift', 'ask', { category: 'team', gift: 'normal_hint', expiry: NOW + 6, numGifts: 1 });
  write('7', 'Bo', `sys:gift:ask:team/normal_hint/Bo/${NOW + 5}/3`);
  echo();
  give('Cy', 'me', NOW + 5);
  GiftController.checkAndExpireGiftRequests(NOW + 10);
  expect([find('me', NOW + 5)?.maxGifts, find('me', NOW + 6), find('Bo', NOW + 5)]).toEqual([1, undefined, undefined]);
});

test('hints that were given and not taken yet outlive a damaged file, and those that were taken don’t come again', async () => {
  const { echo, files, find, give, GiftController, send, TeamGifting, write } = await startInChat();
  for (const expiry of [NOW + 5, NOW + 6]) {
    send('gift', 'ask', { category: 'team', gift: 'normal_hint', expiry, numGifts: 1 });
    echo();
    give('Cy', 'me', expiry);
  }
  for (const asker of ['Bo', 'Di']) write('7', asker, `sys:gift:ask:team/normal_hint/${asker}/${NOW + DAY}/3`);
  TeamGifting.canSendGift('normal_hint', 'Di', NOW + DAY);
  echo();
  expect(TeamGifting.claimGiftReceived('normal_hint', 'me', NOW + 5)).toBe(true);
  await Promise.resolve();
  const kept = GiftController.activeGiftRequests;
  expect([kept.canReceive, kept.canSend]).toEqual([[find('me', NOW + 6)], [find('Bo')]]);
  files.files.set('/flutter-Gifts.pb', { data: 'damaged', modified: 0 });
  expect((await startClubs({ files })).GiftController.activeGiftRequests).toEqual(kept);
});

test('whoever has as many hints as they may hold asks for none', async () => {
  const full = await startInChat({ giftInventoryLimit: '2' });
  expect([full.TeamGifting.canAskForGift(), full.told('chat', 'sendMessageToGroup')]).toEqual([false, []]);
});
