import { expect, test, vi } from 'vitest';
import { startGame } from '../../testing/startGame.ts';
import { splitAtLinks } from './bot/links.ts';

const HOUR = 3_600_000;

/** A player with an account, in the help centre. */
async function start(options: Parameters<typeof startGame>[0] = {}) {
  const game = await startGame({ run: true, ...options });
  await game.time.advance(11_000);
  const { HelpBot, HelpCenter, time } = game;
  return {
    ...game,
    said: () => HelpBot.helpMessages.value.map(({ message }) => message.trim()).reverse(),
    async write(text: string) {
      const isSent = HelpBot.sendRequestToBot(text, 'ada@example.com', 'Ada');
      await time.advance(1000);
      return isSent;
    },
    /** Whoever runs the servers writes at the end of the first ticket. */
    answer: (text: string) => game.server.papers.append('tickets/1001.txt', text),
    page: () => game.navigation.current()?.name,
    restart: async (ms: number) => {
      await time.advance(0);
      return await start({ files: game.files, server: game.server, now: time.epoch() + ms });
    },
    HelpCenter,
  };
}

test('whoever writes to us within the first seconds sees their user id as soon as there is one', async () => {
  const { HelpBot, HelpCenter, User, host, time } = await startGame({ run: true });
  HelpCenter.loadData();
  host.comeBack();
  await time.advance(0);
  expect(HelpBot.getUserId()).toBe(`Your User ID: ${User.getTrackingId()}`);
  await time.advance(25_000);
  expect(User.getSyncId()).not.toBe('');
  expect(HelpBot.getUserId()).toBe(`Your User ID: ${User.getSyncId()} ${User.getTrackingId()}`);
});

const SUGGESTION = /^Payments are sometimes confirmed late/;
const TICKET = /^We have received your request and a ticket has been created/;

test('a lost purchase: the bot, a ticket, and the answer where the player has asked, once', async () => {
  const game = await start();
  expect(await game.write('I bought coins and they are not there.')).toBe(true);
  expect(game.said()).toEqual(['I bought coins and they are not there.', expect.stringMatching(SUGGESTION)]);
  // The game was closed before the player said No.
  const next = await game.restart(60_000);
  expect(next.HelpBot.isBotMessagePending()).toBe(true);
  await next.HelpBot.botMessageNotHelpful();
  expect(next.said()).toEqual([...game.said(), expect.stringMatching(TICKET)]);
  expect(next.server.papers.read('tickets/1001.txt')).toContain('> I bought coins and they are not there.');
  next.HelpBot.markHelpBotVisited();

  next.answer('Hello Ada,\n\nyour coins are there now (see help#refund, or ask José: a+b@example.com).\n');
  expect((await next.restart(HOUR / 2)).said()).toHaveLength(3);
  const later = await next.restart(2 * HOUR);
  expect(later.said().at(-1)).toBe(
    'Hello Ada,\n\nyour coins are there now (see help#refund, or ask José: a+b@example.com).',
  );
  expect((await later.restart(2 * HOUR)).said()).toEqual(later.said());
});

test('an address in an answer leads where it was meant to', () => {
  const text =
    'See https://a.example/Tea_(drink), (or https://b.example/?q=a&b#c), <https://c.example/> and “https://d.example”.';
  expect(splitAtLinks(text).filter((_, i) => i % 2)).toEqual([
    'https://a.example/Tea_(drink)',
    'https://b.example/?q=a&b#c',
    'https://c.example/',
    'https://d.example',
  ]);
});

test('what the servers never got goes back to where it was written', async () => {
  const { HelpBot, restart, said, server, time, write } = await start();
  server.lose('support/SupportChatV1');
  expect(await write('Help!')).toBe(true);
  expect(await write('Hello?')).toBe(false);
  expect(said()).toEqual(['Help!']);
  await time.advance(60_000);
  expect([said(), HelpBot.draft.value]).toEqual([[], 'Help!']);
  expect(await write('Help!')).toBe(true);
  server.fail('support/SupportMailV1');
  await HelpBot.botMessageNotHelpful();
  expect(HelpBot.isBotMessagePending()).toBe(true);

  // It had arrived, and only the answer was lost.
  await HelpBot.botMessageNotHelpful();
  server.fail('support/SupportNoteChatV1');
  HelpBot.sendHelpMessage('Anybody there?');
  await time.advance(1000);
  await HelpBot.fetchAnswers();
  HelpBot.sendHelpMessage(HelpBot.draft.value.split('\n')[0] ?? '');
  await time.advance(1000);
  expect(said().filter((text) => text === 'Anybody there?')).toHaveLength(1);

  // Or the game was killed: the conversation tells that it has arrived.
  server.lose('support/SupportNoteChatV1');
  HelpBot.sendHelpMessage('Good night');
  await time.advance(100);
  const next = await restart(1000);
  expect(next.HelpBot.draft.value).toBe('Good night');
  await next.HelpBot.fetchAnswers();
  expect([next.HelpBot.draft.value, next.said().at(-1)]).toEqual(['', 'Good night']);
});

test('a long conversation goes on in another ticket, and its question is neither asked nor listed twice', async () => {
  const { HelpBot, answer, said, server, time, write } = await start();
  await write('My coins are gone');
  await HelpBot.botMessageNotHelpful();
  for (let i = 0; i < 16; i++) {
    answer(`Answer ${i}\n`);
    await HelpBot.fetchAnswers();
  }
  expect(HelpBot.sendHelpMessage('They are gone again')).toBe(true);
  await time.advance(1000);
  await HelpBot.botMessageNotHelpful();
  expect(said().filter((text) => text === 'They are gone again')).toHaveLength(1);
  expect(HelpBot.freshdeskTicketInfo?.ticketId).toBe(1002);
  expect(server.papers.read('tickets/1002.txt')).toContain('> They are gone again');

  // Answers to the first question still arrive, and make the new conversation no longer.
  answer('The first ones are back');
  server.papers.append('tickets/1002.txt', 'We look for the others');
  for (let i = 0; i < 2; i++) await HelpBot.fetchAnswers();
  expect(said().slice(-2)).toEqual(['The first ones are back', 'We look for the others']);
  HelpBot.sendHelpMessage('Thank you');
  await time.advance(1000);
  expect([HelpBot.freshdeskTicketInfo?.ticketId, HelpBot.isBotMessagePending()]).toEqual([1002, false]);
});

test('a copy of the data waits for a ticket, is forgotten by whoever turns back, and can be had twice a year', async () => {
  const { HelpBot, HelpCenter, MyDataApp, server, time, write } = await start();
  const requests = () => server.calls.filter(({ action }) => action === 'createDataRetrievalRequest').length;
  const request = async () => {
    await HelpCenter.sendDataPrivacyRequest('createDataRetrievalRequest', 'data_request');
    await time.advance(1000);
  };
  await request();
  expect([requests(), MyDataApp.checkIfPrivacyRequestPending()]).toEqual([0, true]);
  await write('Request Personal Data please. Thank you!');
  expect([requests(), MyDataApp.myData.retrievalRequestStatus]).toEqual([1, 'requested']);
  expect(HelpBot.helpMessages.value[0]?.message).toContain('generating the data file');
  await time.advance(3 * HOUR);
  expect(MyDataApp.myData.retrievalRequestStatus).toBe('success');
  await HelpBot.fetchAnswers();
  expect(HelpBot.helpMessages.value[0]?.message).toMatch(/copies\/[\w-]+\.json$/);
  await request();
  expect(MyDataApp.myData.retrievalRequestSuccessCount).toBe(2);
});

test('a game that was killed before the answer keeps the question, and a wish about the data only with it', async () => {
  const game = await start();
  await game.HelpCenter.sendDataPrivacyRequest('createDataDeletionRequest', 'data_deletion');
  const idle = await game.restart(1000);
  expect(idle.MyDataApp.checkIfPrivacyRequestPending()).toBe(false);

  await idle.HelpCenter.sendDataPrivacyRequest('createDataDeletionRequest', 'data_deletion');
  idle.server.lose('support/SupportMailV1');
  await idle.write('Delete My Data');
  idle.server.lose('data_privacy/createDataDeletionRequest');
  const asked = await idle.restart(1000);
  expect([asked.said(), asked.HelpBot.draft.value]).toEqual([['Delete My Data'], '']);
  expect(asked.server.papers.read('tickets/1002.txt')).toBeUndefined();
  await asked.time.advance(61_000);
  expect(asked.MyDataApp.myData.deletionRequestStatus).toBe('');
  const next = await asked.restart(1000);
  expect([next.MyDataApp.myData.deletionRequestStatus, next.MyDataApp.checkIfPrivacyRequestPending()]).toEqual([
    'requested',
    false,
  ]);

  expect(next.BasePopup.openPopups.value).toEqual(['CCPA_ACCOUNT_LOCKED_POPUP']);
  expect([next.said(), next.HelpBot.draft.value]).toEqual([['Delete My Data'], '']);

  next.server.lose('data_privacy/createDataRetrievalRequest');
  next.HelpCenter.sendDataPrivacyRequest('createDataRetrievalRequest', 'data_request');
  await next.time.advance(1000);
  expect((await next.restart(1000)).MyDataApp.myData.retrievalRequestStatus).toBe('requested');
});

const loseNetwork = () => vi.stubGlobal('fetch', () => Promise.reject(new TypeError('No network')));

test('what could not be sent waits in its field, also after a restart, until the player empties it', async () => {
  const game = await start();
  loseNetwork();
  await game.write('Help!');
  // Something else was said before the game ends.
  game.HelpBot.tell('Your coins are there.');
  const next = await game.restart(1000);
  expect([next.HelpBot.draft.value, next.said()]).toEqual(['Help!', ['Your coins are there.']]);
  // The game dies while the player is asked for the words of a wish: these are none.
  await next.HelpCenter.sendDataPrivacyRequest('createDataDeletionRequest', 'data_deletion');
  const last = await next.restart(1000);
  expect([last.HelpBot.draft.value, last.HelpBot.freshdeskTicketInfo]).toEqual(['Help!', undefined]);
  last.HelpBot.draft.value = '';
  expect((await last.restart(1000)).HelpBot.draft.value).toBe('');
});

test.each([true, false])(
  'a deletion that was called failed is never carried out (with a ticket: %s)',
  async (isKnown) => {
    const game = await start();
    if (isKnown) {
      await game.write('Hello?');
      await game.HelpBot.botMessageNotHelpful();
    }
    loseNetwork();
    game.HelpCenter.sendDataPrivacyRequest('createDataDeletionRequest', 'data_deletion');
    await game.write('Delete My Data');
    const next = await game.restart(24 * HOUR);
    expect(next.HelpBot.draft.value).toBe('');
    await next.write('My coins are gone');
    await next.HelpBot.botMessageNotHelpful();
    const later = await next.restart(8 * 24 * HOUR);
    await later.time.advance(70_000);
    const asked = game.server.calls.filter(({ action }) => action === 'createDataDeletionRequest');
    expect([asked, later.MyDataApp.myData.deletionRequestStatus]).toEqual([[], '']);
  },
);

test('a deletion whose words have failed is not carried out with a ticket that is about something else', async () => {
  const { HelpBot, HelpCenter, MyDataApp, server, write } = await start();
  await write('My coins are gone');
  HelpCenter.sendDataPrivacyRequest('createDataDeletionRequest', 'data_deletion');
  server.fail('support/SupportMailV1');
  await write('Delete My Data');
  expect(HelpBot.draft.value).toBe('');
  await HelpBot.botMessageNotHelpful();
  expect([HelpBot.freshdeskTicketInfo?.ticketId, MyDataApp.myData.deletionRequestStatus]).toEqual([1002, '']);
});

/** Asks for it as the buttons do, but the servers are away. */
async function wishInVain(game: Awaited<ReturnType<typeof start>>, wish: 'copy' | 'deletion', text: string) {
  const { HelpCenter, server, write } = game;
  server.fail('support/SupportMailV1');
  if (wish === 'copy') await HelpCenter.sendDataPrivacyRequest('createDataRetrievalRequest', 'data_request');
  else await HelpCenter.sendDataPrivacyRequest('createDataDeletionRequest', 'data_deletion');
  await write(text);
}

const stateOf = ({ MyDataApp }: Awaited<ReturnType<typeof start>>) => [
  MyDataApp.myData.retrievalRequestStatus,
  MyDataApp.myData.deletionRequestStatus,
];

test.each([
  ['deletion', 'Delete My Data, please', ['', 'requested']],
  ['deletion', 'Delete my Account', ['', 'requested']],
  ['copy', 'Request Personal Data ', ['requested', '']],
] as const)('a wish that has failed (%s) is carried out when its words are sent again', async (wish, text, state) => {
  const game = await start();
  await game.write('My coins are gone');
  await wishInVain(game, wish, text);
  expect([game.HelpBot.draft.value, stateOf(game)]).toEqual([text, ['', '']]);
  const next = await game.restart(24 * HOUR);
  // The bot still waits for its answer: its ticket is about the coins.
  await next.HelpBot.botMessageNotHelpful();
  expect(stateOf(next)).toEqual(['', '']);
  next.server.fail('support/SupportMailV1');
  for (let i = 0; i < 2; i++) {
    next.HelpBot.sendHelpMessage(text);
    await next.time.advance(1000);
  }
  expect(stateOf(next)).toEqual(state);
});

test('a wish that has failed ends with another question, a login, or once it is carried out', async () => {
  const words = 'Delete My Data, please';
  const asked = await start();
  await wishInVain(asked, 'deletion', words);
  for (const text of ['Where are my coins?', words]) {
    await asked.write(text);
    await asked.HelpBot.botMessageNotHelpful();
  }
  expect(stateOf(asked)).toEqual(['', '']);

  const other = await start();
  await wishInVain(other, 'deletion', words);
  const { refId } = other.HelpBot.support.value ?? {};
  other.host.send({ route: 'data_privacy', action: 'checkAndSendCancelDeletionRequestOnLogin', refId, gid: '27' });
  await other.time.advance(1000);
  await other.write(words);
  expect(stateOf(other)).toEqual(['', '']);

  // It had arrived, and only the answer was lost.
  const game = await start();
  await game.write('Delete My Data');
  game.server.lose('data_privacy/createDataDeletionRequest');
  game.HelpCenter.sendDataPrivacyRequest('createDataDeletionRequest', 'data_deletion');
  await game.time.advance(61_000);
  const next = await game.restart(HOUR);
  expect(stateOf(next)).toEqual(['', 'requested']);
  await next.HelpCenter.sendDataPrivacyRequest('cancelDataDeletionRequest', 'data_deletion');
  await next.write('Delete my account? Never!');
  expect(stateOf(next)).toEqual(['', 'user-cancelled']);
});

test('a deletion is not called failed when only its words have', async () => {
  const { BasePopup, core, HelpBot, HelpCenter, server, write } = await start();
  await write('My coins are gone');
  await HelpBot.botMessageNotHelpful();
  const toasts: string[] = [];
  core.handOver({ ...core.above, showToaster: (text) => toasts.push(text) });
  server.fail('support/SupportMailV1');
  HelpCenter.sendDataPrivacyRequest('createDataDeletionRequest', 'data_deletion');
  await write('Delete My Data');
  expect([toasts, HelpBot.draft.value]).toEqual([[], '']);
  expect(BasePopup.openPopups.value).toEqual(['CCPA_ACCOUNT_LOCKED_POPUP']);
});

test('a deletion in doubt ends with the next try, and keeps no copy back when the clock was set back', async () => {
  const game = await start();
  await game.write('My coins are gone');
  await game.HelpBot.botMessageNotHelpful();
  loseNetwork();
  await game.HelpCenter.sendDataPrivacyRequest('createDataDeletionRequest', 'data_deletion');
  const earlier = await game.restart(-365 * 24 * HOUR);
  earlier.HelpCenter.sendDataPrivacyRequest('createDataRetrievalRequest', 'data_request');
  await earlier.time.advance(3 * HOUR);
  expect(earlier.MyDataApp.myData.retrievalRequestStatus).toBe('success');

  game.server.fail('data_privacy/getUserOpenRequests');
  const next = await game.restart(5 * 24 * HOUR);
  await next.HelpCenter.sendDataPrivacyRequest('createDataDeletionRequest', 'data_deletion');
  // There is a week to turn back, counted from then on.
  expect((await next.restart(5 * 24 * HOUR)).MyDataApp.shouldCancelDeletionOptionBeShown()).toBe(true);
});

test('whoever logs in to an account that is to be deleted hears so when that could not be cancelled', async () => {
  const game = await start();
  await game.write('Delete My Data');
  const { refId } = game.HelpBot.support.value ?? {};
  const { files } = await game.restart(0);
  await game.HelpCenter.sendDataPrivacyRequest('createDataDeletionRequest', 'data_deletion');
  const tablet = await start({ files, server: game.server, now: game.time.epoch() });
  tablet.server.fail('data_privacy/getUserOpenRequests');
  tablet.host.send({ route: 'data_privacy', action: 'checkAndSendCancelDeletionRequestOnLogin', refId, gid: '27' });
  await tablet.time.advance(1000);
  expect((await tablet.restart(HOUR)).BasePopup.openPopups.value).toEqual(['CCPA_ACCOUNT_LOCKED_POPUP']);
});

test('an account that is to be deleted is locked for good after a week, or opens when its player turns back', async () => {
  const game = await start();
  await game.write('Delete My Data');
  await game.HelpCenter.sendDataPrivacyRequest('createDataDeletionRequest', 'data_deletion');
  const next = await game.restart(24 * HOUR);
  const { MyDataApp } = next;
  const state = () => [MyDataApp.shouldAccountLockedBeShown(), MyDataApp.shouldCancelDeletionOptionBeShown()];
  expect(state()).toEqual([true, true]);
  const { refId } = next.HelpBot.support.value ?? {};
  next.host.send({ route: 'data_privacy', action: 'checkAndSendCancelDeletionRequestOnLogin', refId, gid: '27' });
  await next.time.advance(1000);
  expect([...state(), MyDataApp.myData.deletionRequestStatus]).toEqual([false, false, 'user-cancelled']);
  // The servers are asked about it further on, and say the same.
  await next.time.advance(2 * HOUR);
  expect(state()).toEqual([false, false]);

  await next.HelpCenter.sendDataPrivacyRequest('createDataDeletionRequest', 'data_deletion');
  const tablet = await start({ server: next.server, now: next.time.epoch() });
  for (const { host } of [next, tablet]) host.send({ route: 'qvlogin', type: 'apple', appleid: '88' });
  await tablet.time.advance(20_000);
  const gone = await next.restart(8 * 24 * HOUR);
  await gone.time.advance(31_000);
  expect(gone.MyDataApp.myData.deletionRequestStatus).toBe('success');
  expect([gone.MyDataApp.shouldAccountLockedBeShown(), gone.MyDataApp.shouldCancelDeletionOptionBeShown()]).toEqual([
    true,
    false,
  ]);
  // Their other devices hear of it, too, and others don't.
  const others = [await tablet.restart(8 * 24 * HOUR), await start({ server: next.server, now: gone.time.epoch() })];
  for (const { time } of others) await time.advance(70_000);
  expect(others.map((other) => other.MyDataApp.shouldAccountLockedBeShown())).toEqual([true, false]);
});

test('a phone whose player is gone makes nobody a member of the network again', async () => {
  const member = JSON.stringify({ name: 'Kim Winter', code: 'ABCDE-23456-FGHJK-789LM' });
  const game = await start({ preferences: { 'host.isLoggedIn': 'true', 'host.member': member } });
  const members = () => game.server.table<{ id: string; name: string }>('networkMembers').all();
  const [{ id, name } = { id: '', name: '' }] = members();
  game.host.send({ route: 'facebook', type: 'login', success: 0, id, name, email: '', gender: '' });
  await game.time.advance(20_000);
  await game.write('Delete My Data');
  await game.HelpCenter.sendDataPrivacyRequest('createDataDeletionRequest', 'data_deletion');
  const gone = await game.restart(8 * 24 * HOUR);
  await (await gone.restart(HOUR)).time.advance(70_000);
  expect([name, members()]).toEqual(['Kim Winter', []]);
});
