import { expect, test, vi } from 'vitest';
import { club, meet, play } from './testing/phones.ts';

test('a club costs its price once, in the game and on the servers, though the answer was lost', async () => {
  const { GameEconomy, GameSync, openClub, pass, server, TeamController } = await play();
  GameEconomy.addCash(300, 'test');
  await openClub();
  server.lose('team/ct');
  TeamController.createTeam(club);
  await pass(61);
  TeamController.createTeam(club);
  await pass(5);
  expect(TeamController.getTeamId()).toMatch(/^\d+$/);
  expect(GameEconomy.cash.value).toBe(400);
  GameSync.syncToServer(true);
  await pass(5);
  expect(server.table('games').all()).toMatchObject([{ wallet: { ca: 400 } }]);
});

test('a club costs its price once, also when only the app finds out about it, and the game is killed meanwhile', async () => {
  const first = await play();
  first.GameEconomy.addCash(300, 'test');
  await first.openClub();
  for (const call of ['team/ct', 'team/pay']) first.server.lose(call);
  first.TeamController.createTeam(club);
  await first.pass(30);
  expect(first.navigation.current()?.name).toBe('/TeamInfo');
  await first.pass(280);
  const { server } = first;
  const second = await play({ files: first.files, server, now: first.time.epoch() });
  await second.pass(5);
  expect(second.GameEconomy.cash.value).toBe(400);
  const third = await play({ files: second.files, server, now: second.time.epoch() });
  await third.pass(310);
  expect([third.GameEconomy.cash.value, third.TeamController.team.name]).toEqual([400, club.name]);
});

test('a guest who has just scored enough for a club comes into it, and sees its members soon, though the answer was lost', async () => {
  const [ada] = await meet();
  const clubs = ada.server.table<{ id: string; minScore: number }>('clubs');
  for (const one of clubs.all()) clubs.set(one.id, { ...one, minScore: 500 });
  const cy = await play({ server: ada.server, now: ada.time.epoch() });
  cy.GameController.puzzleData.wisdomScore = 500;
  cy.GameController.saveData();
  await cy.pass(2);
  await cy.openClub();
  const teamId = ada.TeamController.getTeamId();
  cy.TeamController.viewTeam({ viewTeamId: teamId });
  await cy.pass(2);
  cy.server.lose('team/jt');
  cy.TeamController.joinTeam({ teamId });
  await cy.pass(25);
  expect([cy.TeamController.team.name, cy.TeamController.team.members.length]).toEqual([club.name, 3]);
});

test('the rules come with the first visit, however often the player taps until the clubs are there', async () => {
  const { apps, host, navigation, openClub } = await play();
  const TeamConfig = await import('../../../lib/features/clubs/TeamConfig.ts');
  const areRulesKnown = () => TeamConfig.config.value.isTeamPopupFTUEShown;
  apps.openApplication(host, 'team');
  await openClub();
  expect(areRulesKnown()).toBe(false);
  navigation.back();
  await openClub();
  expect(areRulesKnown()).toBe(true);
});

test('who leaves a club on another device hears so where they have just joined it', async () => {
  const [, bo] = await meet();
  const { askServers } = await import('../../askServers.ts');
  const { savedPlayer } = await import('../../savedGame.ts');
  const { qvId: refId, gameUserInfoHash: hash } = savedPlayer();
  await askServers('team', 'lt', { refId, hash, teamId: bo.TeamController.getTeamId() });
  await bo.pass(300);
  expect([bo.TeamController.isUserInTeam(), bo.navigation.current()?.name]).toEqual([false, '/RecommendedTeams']);
});

test('each of two phones has what the other writes once, in order, whatever the network and the servers do', async () => {
  const [ada, bo] = await meet();
  ada.ChatController.sendMessageToGroup('one');
  await ada.pass(4);
  await bo.pass(4);
  // The answers are lost: to a message, and to the question for news.
  for (const call of ['chat/write', 'chat/read']) ada.server.lose(call);
  bo.ChatController.sendMessageToGroup('two');
  await bo.pass(130);
  expect(bo.chat()).toEqual(['one', 'two']);

  // One of them is away for an hour, and killed.
  for (let i = 3; i <= 30; i++) {
    ada.ChatController.sendMessageToGroup(`${i}`);
    await ada.pass(1);
  }
  await ada.pass(3600);
  const back = await play({ server: ada.server, files: bo.files, now: ada.time.epoch() });
  expect(back.unread.value).toBe(28);
  await back.openClub();
  const all = ['one', 'two', ...Array.from({ length: 28 }, (_, i) => `${i + 3}`)];
  expect(back.chat()).toEqual(all);
  await back.pass(10);
  await ada.pass(10);
  expect([back.chat(), ada.chat(), back.unread.value]).toEqual([all, all, 0]);
});

test('a message comes until the game has stored it, and counts once, though the game fails in taking it', async () => {
  const [ada, bo] = await meet();
  const { save } = bo.files;
  bo.files.save = (path, file) =>
    path.endsWith('ChatArchives.pb') ? Promise.reject(new Error('Full')) : save.call(bo.files, path, file);
  for (const text of ['one', 'two']) ada.ChatController.sendMessageToGroup(text);
  await ada.pass(4);
  const { send } = bo.host;
  bo.host.send = () => {
    bo.host.send = send;
    throw new Error('The game fails');
  };
  const report = vi.fn();
  vi.stubGlobal('reportError', report);
  await bo.pass(8);
  expect(report).toHaveBeenCalledOnce();
  expect(bo.chat()).toEqual(['one', 'two']);
  const next = await play({ server: ada.server, files: bo.files, now: ada.time.epoch() });
  await next.openClub();
  expect(next.chat()).toEqual(['one', 'two']);
});

test('players go on talking when the servers have gone back to an older copy of their records', async () => {
  const [ada, bo] = await meet();
  const clubs = ada.server.table<{ messages: number }>('clubs');
  const teamId = ada.TeamController.getTeamId();
  const copy = clubs.get(teamId) ?? { messages: 0 };
  for (const text of ['one', 'two', 'three']) ada.ChatController.sendMessageToGroup(text);
  await ada.pass(5);
  await bo.pass(5);
  clubs.set(teamId, copy);
  const back = await play({ server: ada.server, files: bo.files, now: ada.time.epoch() });
  await back.openClub();
  await ada.pass(5);
  ada.ChatController.sendMessageToGroup('four');
  await ada.pass(5);
  await back.pass(5);
  for (const phone of [ada, back]) expect(phone.chat()).toEqual(['one', 'two', 'three', 'four']);
});

test('what is written without a network waits for it, also when the game is killed', async () => {
  const [ada, bo] = await meet();
  const network = globalThis.fetch;
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')));
  ada.ChatController.sendMessageToGroup('hello from the tunnel');
  await ada.pass(5);
  vi.stubGlobal('fetch', network);
  const next = await play({ server: ada.server, files: ada.files, now: ada.time.epoch() });
  await next.openClub();
  await bo.pass(100);
  expect([next.chat(), bo.chat()]).toEqual([['hello from the tunnel'], ['hello from the tunnel']]);
});

test('who is elsewhere in the game reads soon, and once, that somebody has written or that their hints are there', async () => {
  const [ada, bo] = await meet();
  ada.logIn();
  await ada.pass(20);
  bo.TeamConfig.change({ numGiftsPerRequest: 1 });
  bo.TeamChat.askForHelp();
  await bo.pass(5);
  await ada.pass(5);
  const notify = vi.fn();
  Object.assign(bo.host, { face: { notify } });
  bo.navigation.back();
  bo.navigation.replaceAll({ name: '/HomeScreen', view: 'HomeScreen' });
  await bo.pass(12);
  ada.ChatController.sendMessageToGroup('Hello Bo!');
  await ada.pass(5);
  await bo.pass(40);
  const [request] = ada.cards();
  if (request) ada.TeamChat.giveOrClaim(request);
  await ada.pass(5);
  await bo.pass(60);
  // On another phone of hers, the chat brings back what she has given.
  const next = await play({ server: ada.server, now: ada.time.epoch() });
  next.logIn();
  await next.openClub();
  await bo.pass(60);
  expect(notify.mock.calls.map(([{ text }]) => text)).toEqual(['Hello Bo!', 'Your hints are here. Take them!']);
});

test('who has taken their hints in the club is not called to them afterwards', async () => {
  const [ada, bo] = await meet();
  const notify = vi.fn();
  Object.assign(bo.host, { face: { notify } });
  const leaveClub = async () => {
    bo.navigation.back();
    bo.navigation.replaceAll({ name: '/HomeScreen', view: 'HomeScreen' });
    await bo.pass(30);
  };
  await leaveClub();
  await bo.openClub();
  bo.TeamConfig.change({ numGiftsPerRequest: 1 });
  bo.TeamChat.askForHelp();
  await bo.pass(5);
  await ada.pass(5);
  for (const request of ada.cards()) ada.TeamChat.giveOrClaim(request);
  await ada.pass(5);
  await bo.pass(5);
  for (const request of bo.cards()) bo.TeamChat.giveOrClaim(request);
  await bo.pass(5);
  await leaveClub();
  expect([bo.GameEconomy.specialHints.peek()[0], notify.mock.calls]).toEqual([1, []]);
});

test('a hint that one asks for comes from the other, and is in the game once', async () => {
  const [ada, bo] = await meet();
  bo.TeamGifting.canAskForGift();
  await bo.pass(5);
  const [request] = bo.requests().canReceive;
  await ada.pass(5);
  const [asked] = ada.requests().canSend;
  expect(asked).toMatchObject({ from: bo.User.getQvId(), maxGifts: 3 });
  const help = () => ada.TeamGifting.canSendGift(asked?.giftType ?? '', asked?.from ?? '', asked?.expiryAt ?? 0);
  expect([help(), help()]).toEqual([true, false]);
  await ada.pass(5);
  await bo.pass(5);
  expect(request?.responses).toEqual([{ id: ada.User.getQvId() }]);

  // Two others have given theirs.
  const gifts = bo.server.table<{ from: string; expiry: number; givers: string[] }>('gifts');
  const [kept] = gifts.all();
  const clubId = bo.TeamController.getTeamId();
  if (kept) gifts.set(`${clubId}/${kept.from}/${kept.expiry}`, { ...kept, givers: [...kept.givers, '1', '2'] });
  request?.responses.push({ id: '1' }, { id: '2' });
  bo.server.lose('chat/claim');
  const take = () =>
    bo.TeamGifting.claimGiftReceived(request?.giftType ?? '', request?.from ?? '', request?.expiryAt ?? 0);
  // On a full device, the servers aren't asked: after a restart nobody would know that they have answered.
  bo.files.isFull = true;
  expect([take(), take()]).toEqual([true, false]);
  await bo.pass(5);
  expect(bo.server.calls.filter(({ action }) => action === 'claim')).toEqual([]);
  bo.files.isFull = false;
  await bo.pass(700);
  expect(bo.GameEconomy.specialHints.value).toEqual([3, 0, 0]);
});
