import { expect, test } from 'vitest';
import { startClubs } from './testing/startClubs.ts';

test('messages are filed when they come, the newest first, and are there after a restart', async () => {
  const { files, send, write } = await startClubs({});
  write('7', 'Bo', 'Morning!');
  send('chat', 'messageReceived', { from: 'Cy@chat/phone', body: 'Hi' });
  send('chat', 'messageSent', { to: 'Cy@chat', body: 'Hi yourself' });
  write('7', 'me', 'sys:secret');
  await Promise.resolve();
  const { ChatController } = await startClubs({ files });
  const said = (contact: string) =>
    ChatController.getChatHistoryForContact(contact)?.messages.map(({ messageFrom, messageText }) => [
      messageFrom,
      messageText,
    ]);
  expect(said('t_7')).toEqual([
    ['me', 'sys:secret'],
    ['Bo', 'Morning!'],
  ]);
  expect([said('Cy@chat/phone'), said('Cy')]).toEqual([[['Cy', 'Hi']], [['me', 'Hi yourself']]]);
});

test('the club reads no offensive word of a player', async () => {
  const { enterChat, Profanity, send, told } = await startClubs({});
  await Profanity.readProfanityList();
  send('team', 'sti', { teamId: '7' });
  enterChat('7');
  const { say } = await import('./chat/TeamChat.ts');
  expect(say('What crap luck')).toBe(true);
  expect(told('chat', 'sendMessageToGroup').map(({ message }) => message)).toEqual(['What *** luck']);
});

test('a conversation keeps 500 messages, and a request for hints only as long as its message', async () => {
  const { ChatController, GiftController, time, write } = await startClubs({});
  const expiry = time.epoch() / 1000 + 60;
  write('7', 'Bo', `sys:gift:ask:team/normal_hint/Bo/${expiry}/3`);
  for (let i = 0; i < 499; i++) write('7', 'Bo', `${i}`);
  const isOpen = () => GiftController.findRequest('team', 'normal_hint', 'Bo', expiry) !== undefined;
  expect(isOpen()).toBe(true);
  write('7', 'Cy', 'last');
  expect([isOpen(), ChatController.getChatHistoryForContact('t_7')?.messages.length]).toEqual([false, 500]);
});

test('whoever opens their conversations comes into the chat of their club', async () => {
  const { send, told } = await startClubs({});
  send('team', 'sti', { teamId: '7' });
  send('chat', 'open');
  expect(told('chat', 'connect').map(({ roomName }) => roomName)).toEqual(['t_7']);
});

test('the app is asked once for a room, and for the next after it was left', async () => {
  const { ChatController, identify, told, write } = await startClubs({});
  identify({ refId: '' });
  ChatController.connectToServer('t_7');
  expect(told('chat', 'connect')).toEqual([]);
  identify();
  write('7', 'Bo', 'Hello');
  ChatController.connectToServer('t_7');
  ChatController.connectToServer('t_7');
  ChatController.makePresenceUnavailable();
  ChatController.makePresenceUnavailable();
  ChatController.connectToServer('t_8');
  expect(told('chat', 'connect').map(({ roomName, lastGroupMessageAt }) => [roomName, lastGroupMessageAt])).toEqual([
    ['t_7', `${new Date('2026-03-02T10:00').getTime() / 1000}`],
    ['t_8', '0'],
  ]);
  expect(told('chat', 'presenceUnavailable')).toHaveLength(1);
});
