import { expect, test } from 'vitest';
import { GIFTS_PER_REQUEST, MOST_MEMBERS } from '../../wire/clubs.ts';
import type { Data } from '../../wire/signing.ts';
import { GameServer } from '../index.ts';
import type { Player } from '../players.ts';
import { chat, push_notif, team } from '../services/index.ts';
import { issueToken } from '../social.ts';
import { call, join, keys } from '../testing/callServer.ts';
import { forget } from './membership.ts';
import type { Message } from './messages.ts';
import { keepClub, type Member, membersOf, startOf, weekAt } from './records.ts';
import { newClub } from './residents.ts';
import { answerTo, lineOn } from './talk.ts';

const HOUR = 3600;
/** In the middle of a week. */
const START = startOf(weekAt(Date.UTC(2026, 2, 2) / 1000)) + 60 * HOUR;

async function start() {
  const server = new GameServer({ keys });
  let now = START;
  server.now = () => now * 1000;
  const wait = (seconds: number) => {
    now += seconds;
  };

  /** A player with a phone, as game and app ask for them. */
  async function meet(name: string, score = 0) {
    const { pi, gi, sid } = await join(server, name);
    await call(server, 'game/sg', { pi, gi, sid, tr: name, lrts: now, ls: 0, ws: score });
    const common = { refId: pi, hash: gi, trackingId: name, userName: name, picId: 'profile_image_1.png', score };
    const team = (action: string, data = {}) => call(server, `team/${action}`, { ...common, ...data });
    let clubId = '';
    let number = 0;
    const chat = (action: string, data = {}) => call(server, `chat/${action}`, { pi, gi, clubId, ...data });
    return {
      id: `${pi}`,
      ask: (name: string, data: Data) => call(server, name, { pi, gi, ...common, ...data }),
      team,
      chat,
      push: (action: string, data = {}) => call(server, `push_notif/${action}`, { pi, gi, ...data }),
      async found(name: string, more = {}): Promise<string> {
        const { d } = await team('ct', { name, joinType: '1', minScoreReq: '1', badgeUrl: '2', ...more });
        clubId = d?.id ?? '';
        return clubId;
      },
      async enter(teamId: string): Promise<boolean> {
        const { s } = await team('jt', { teamId });
        if (s) clubId = teamId;
        return s;
      },
      write: (text: string) => chat('write', { device: name, number: ++number, text }),
      async read(after = 0): Promise<Message[]> {
        const { d } = await chat('read', { after });
        return JSON.parse(d.messages);
      },
      members: async () => JSON.parse((await team('st', { teamId: clubId, teamMembers: '[]' })).d.j),
    };
  }
  return { server, wait, meet };
}

const said = (messages: Message[], from: string) => messages.filter((one) => one.from === from).map(({ text }) => text);

test('a face that nobody can have is the usual one for all others', async () => {
  const { meet } = await start();
  const ada = await meet('Ada');
  await ada.found('Owls', { picId: 'profile_image_99.png' });
  expect(await ada.members()).toMatchObject([{ n: 'Ada', p: 'profile_image_1.png' }]);
});

test('what a member says of themselves and their club is short for all others, however many devices they name', async () => {
  const { server, meet } = await start();
  const [eve, bo] = [await meet('Eve'), await meet('Bo')];
  const long = 'x'.repeat(20_000);
  const texts = { badgeUrl: long, country: long, desc: long, userName: long, picId: long, network: '1' };
  const clubId = await eve.found('Long Talks', texts);
  await bo.enter(clubId);
  for (let i = 1; i < 60; i++) {
    await eve.team('st', { teamId: clubId, trackingId: i + long, chatReport: '1', teamMembers: '[]', ...texts });
    await eve.chat('write', { device: i + long, number: '1', text: 'Hello' });
    await eve.push('updateFirebaseId', { firebaseId: `browser-${i}` });
  }
  const answers = [await bo.team('set', { search: 'longtalks' }), await bo.team('vt', { viewTeamId: clubId })];
  expect(JSON.stringify(answers).length).toBeLessThan(3000);
  const members = membersOf(server, { id: clubId });
  expect(JSON.stringify(members).length).toBeLessThan(10_000);
  const own = members.find(({ id }) => id === eve.id);
  const apps = server.table('pushTokens').all(`${eve.id}/`);
  expect([own?.reports, own?.written, apps].map((all = []) => Object.keys(all).length)).toEqual([20, 20, 50]);
});

test('whatever a member sends, and in whichever call, little of it is kept where others read it', async () => {
  const { server, meet } = await start();
  const [eve, bo] = [await meet('Eve'), await meet('Bo')];
  const clubId = await eve.found('Long Talks');
  await bo.enter(clubId);
  await eve.write(`sys:gift:ask:team/normal_hint/${eve.id}/${START + HOUR}/1`);
  await bo.write(`sys:gift:give:team/normal_hint/${bo.id}/${START + HOUR}/${eve.id}`);
  const keys = 'badgeUrl country desc device name picId search step text trackingId userName'.split(' ');
  const data = { clubId, teamId: clubId, number: 1, chatReport: 1, network: 1, joinType: 1, syncId: bo.id };
  const texts = Object.fromEntries(keys.map((key) => [key, 'x'.repeat(20_000)]));
  for (const [service, actions] of Object.entries({ chat, push_notif, team })) {
    // From behind, as who leaves the club by one of them comes back by the next.
    for (const action of Object.keys(actions).reverse()) await eve.ask(`${service}/${action}`, { ...data, ...texts });
  }
  const rows = ['clubs', 'gifts', 'members', 'messages', 'plans', 'pushes'].flatMap((name) => server.table(name).all());
  expect(rows.filter((row) => JSON.stringify(row).length > 2000)).toEqual([]);
});

test('two players found a club, find each other in it, and read what the other writes once', async () => {
  const { meet } = await start();
  const [ada, bo, eve] = [await meet('Ada'), await meet('Bo'), await meet('Eve')];
  const club = await ada.found('Tea at Three');
  // No answer has come, and the player has thought of something better.
  expect(await ada.found('Tea at Four')).toBe(club);
  const { d } = await bo.team('set', { search: 'eaat' });
  expect(JSON.parse(d.s)).toMatchObject([{ t: club, n: 'Tea at Four', m: 1 }]);
  expect(await bo.enter(club)).toBe(true);
  await bo.write('I found you');
  // The answer was lost.
  await bo.chat('write', { device: 'Bo', number: 1, text: 'I found you' });
  await ada.write('sys:team:lt:me/Bo/x/0/10');
  await ada.write('Grüezi: <b>hi</b>');
  const all = await ada.read();
  expect(all.map(({ text }) => text.split('/')[0])).toEqual([
    `sys:team:ct:${club}`,
    `sys:team:jt:${bo.id}`,
    'I found you',
    'Grüezi: <b>hi<',
  ]);
  expect(await bo.read(all[2]?.number)).toMatchObject([
    { number: 4, from: ada.id, name: 'Ada', text: 'Grüezi: <b>hi</b>' },
  ]);

  // Nobody else reads or writes here, whatever club they name.
  expect((await eve.chat('read', { clubId: club })).s).toBe(false);
  expect((await eve.chat('write', { clubId: club, device: 'Eve', number: 1, text: 'boo' })).s).toBe(false);
  expect((await eve.team('st', { teamId: club, teamMembers: '[]' })).d.p).toBe('false');
  expect((await eve.team('lt', { teamId: club })).s).toBe(true);
  expect(await bo.members()).toHaveLength(2);
});

test('rights follow from the servers own records', async () => {
  const { server, meet } = await start();
  const [ada, bo, rich] = [await meet('Ada'), await meet('Bo', 40), await meet('Rich', 5000)];
  const club = await ada.found('For Experts', { minScoreReq: '1000' });
  expect((await bo.team('jt', { teamId: club, score: '9999', maxMembers: '99' })).s).toBe(false);
  expect(await rich.enter(club)).toBe(true);
  for (const [action, data] of [
    ['ut', { name: 'Mine now', rank: '1', leaderId: rich.id }],
    ['cr', { rank: '1', playerId: rich.id, playerRank: '1' }],
  ] as const) {
    expect((await rich.team(action, data)).s).toBe(false);
  }
  expect((await ada.team('ut', { name: 'Easy:Going/', joinType: '1' })).s).toBe(true);
  const { d } = await bo.team('vt', { viewTeamId: club });
  expect(JSON.parse(d.t)).toMatchObject({ n: 'Easy*Going*', ms: 0, l: ada.id });

  expect((await ada.team('cr', { playerId: rich.id, playerRank: '1' })).s).toBe(true);
  // Whoever has founded a club and handed it over doesn't describe it any more.
  expect(await ada.found('Mine again')).toBe('');
  // The network repeats what she had asked for in another club.
  await ada.team('lt', { teamId: '7' });
  expect(await rich.members()).toHaveLength(2);
  await ada.team('lt', { teamId: club });
  expect(await rich.members()).toMatchObject([{ u: rich.id, r: 1 }]);

  const [known] = membersOf(server, { id: club });
  const members = server.table<object>('members');
  for (let i = 1; i < MOST_MEMBERS; i++) members.set(`${club}/${i}`, { ...known, id: `${i}` });
  expect(await bo.enter(club)).toBe(false);
});

test('a club that is called just so is found among many, and then those that begin so', async () => {
  const { server, meet } = await start();
  const ada = await meet('Ada');
  for (let i = 0; i < 40; i++) keepClub(server, newClub(server, { name: `The Owls ${i}` }));
  for (const name of ['Owls & Co', 'Owls']) keepClub(server, newClub(server, { name }));
  const found: { n: string }[] = JSON.parse((await ada.team('set', { search: 'owls' })).d.s);
  expect([found.length, ...found.slice(0, 2).map(({ n }) => n)]).toEqual([30, 'Owls', 'Owls & Co']);
});

test('a club is found by its name however phones write its apostrophe, or leave it out', async () => {
  const { meet } = await start();
  const ada = await meet('Ada');
  await ada.found('Ada’s “Place”');
  for (const search of ['adas', "ada's", `ada's"p`]) {
    const { d } = await ada.team('set', { search });
    expect(JSON.parse(d.s)).toMatchObject([{ n: `Ada's "Place"` }]);
  }
  expect((await ada.team('set', { search: "'''" })).d.s).toBe('[]');
});

test('phones hear that somebody is gone for good, and only that', async () => {
  const { server, meet } = await start();
  const [ada, bo] = [await meet('Ada'), await meet('Bo')];
  const club = await bo.found('Short Stay');
  await ada.enter(club);
  await bo.team('cr', { playerId: ada.id, playerRank: '1' });
  const last = (await ada.read()).at(-1)?.number;
  forget(server, bo.id);
  expect(await ada.read(last)).toMatchObject([{ from: '', text: 'sys:team:cr:' }]);
  expect(JSON.stringify(server.table('clubs').all())).not.toContain(bo.id);
  forget(server, ada.id);
  expect(server.table('clubs').get(club)).toBeUndefined();
});

/** Both are one player from now on, who has had the first of these accounts for longer. */
async function logIn(server: GameServer, ...names: string[]): Promise<void> {
  for (const name of names) {
    const fbAccessToken = issueToken(server, '77');
    await call(server, 'user/login2', { trackingRefId: name, deviceId: name, lt: '1', fbid: '77', fbAccessToken });
  }
}

test('a guest who logs in to their account brings the club along, and leads it on', async () => {
  const { server, meet } = await start();
  const [account, guest, bo] = [await meet('Ada'), await meet('Guest'), await meet('Bo')];
  const club = await guest.found('Moving House');
  await guest.write('I am Ada');
  await bo.enter(club);
  await bo.write(`sys:gift:ask:team/normal_hint/${bo.id}/${START + HOUR}/2`);
  await guest.write(`sys:gift:give:team/normal_hint/${guest.id}/${START + HOUR}/${bo.id}`);
  await logIn(server, 'Ada', 'Guest');
  expect((await guest.team('st', { teamId: club })).d.p).toBe('false');
  expect((await account.team('ut', { name: 'Settled' })).s).toBe(true);
  const { d } = await account.chat('read', { clubId: club });
  expect(said(JSON.parse(d.messages), account.id)).toContain('I am Ada');
  // Who has helped as a guest doesn't do so again.
  expect(JSON.parse(d.gifts)).toEqual([]);
});

test('a guest without a club logs in without a look at the hints that others have taken', async () => {
  const { server, meet } = await start();
  for (const name of ['Ada', 'Guest']) await meet(name);
  // There may be millions. Whoever reads this one fails.
  server.table('gifts').set('/somebody/1', {});
  await logIn(server, 'Ada', 'Guest');
  expect(
    server
      .table<Player>('players')
      .all()
      .some(({ joined }) => joined),
  ).toBe(true);
});

test('what a guest has asked for comes along, also when their account is in another club', async () => {
  const { server, meet, wait } = await start();
  const [account, guest, bo] = [await meet('Ada'), await meet('Guest'), await meet('Bo')];
  const { d } = await call(server, 'matchmaking/ggm', { numMatches: '20' });
  const lively = JSON.parse(d.m).find(({ i }: { i: string }) => i.split(':')[2] === '0').m;
  await account.enter(lively);
  await bo.enter(await guest.found('Passing Through'));
  const ask = (hours: number, count: number) =>
    guest.write(`sys:gift:ask:team/normal_hint/${guest.id}/${START + hours * HOUR}/${count}`);
  await ask(20, 1);
  await bo.write(`sys:gift:give:team/normal_hint/${bo.id}/${START + 20 * HOUR}/${guest.id}`);
  await ask(24, 2);
  await logIn(server, 'Ada', 'Guest');

  const take = async (step: string, more = {}) => Number((await account.chat('claim', { step, ...more })).d.count);
  expect([await take('guest'), await take('guest')]).toEqual([1, 1]);
  wait(HOUR);
  const news = await account.chat('read');
  expect(JSON.parse(news.d.gifts)).toContainEqual(
    expect.objectContaining({ from: account.id, count: 2, givers: [expect.any(String), expect.any(String)] }),
  );
  expect(news.d.nextGiftRequestAt).toBe(`${START + 4 * HOUR}`);
  expect(await take('account', { expiry: START + 24 * HOUR })).toBe(2);
});

test('what a player has done for the club in a week counts once, on however many devices and whenever it is repeated', async () => {
  const { meet, wait } = await start();
  const ada = await meet('Ada');
  const teamId = await ada.found('Counting');
  const week = weekAt(START);
  const tell = async (s: number, more = {}) => {
    const teamMembers = JSON.stringify([{ u: ada.id, w: week, s, h: 2 }]);
    const { d } = await ada.team('st', { teamId, teamMembers, newChats: '3', chatReport: '7', ...more });
    return { week: JSON.parse(d.s), club: JSON.parse(d.t) };
  };
  // Hints that nobody has got were no help.
  expect(await tell(50)).toMatchObject({ week: { s: 50, h: 0, c: 3 } });
  expect(await tell(50)).toMatchObject({ week: { s: 50, h: 0, c: 3 } });
  expect(await tell(20, { trackingId: 'tablet', chatReport: '5' })).toMatchObject({ week: { s: 50, h: 0, c: 6 } });
  wait(7 * 24 * HOUR);
  // The phone hasn't heard of the new week.
  expect(await tell(60)).toMatchObject({
    week: { s: 0, h: 0, c: 0 },
    club: { ps: 50, ph: 0, pc: 6, pm: 1, w: week + 1, h: 50 },
  });
});

test('players ask again when it is time, however many requests their devices send', async () => {
  const { meet } = await start();
  const ada = await meet('Ada');
  await ada.found('Spare Hints');
  // They were asked for without a network, and come all at once.
  for (const hours of [10, 13, 14, 14, 17, 19, 24, 30]) {
    await ada.write(`sys:gift:ask:team/normal_hint/${ada.id}/${START + hours * HOUR}/3`);
  }
  const asked = said(await ada.read(), ada.id).flatMap((text) => text.match(/ask:.*\/(\d+)\/3/)?.[1] ?? []);
  expect(asked.map((end) => (Number(end) - START) / HOUR)).toEqual([10, 14, 19, 24]);
});

test('hints go once from each giver, to whoever has asked, and are taken once', async () => {
  const { meet } = await start();
  const [ada, bo] = [await meet('Ada'), await meet('Bo')];
  await bo.enter(await ada.found('Spare Hints'));
  const expiry = START + HOUR;
  await bo.write(`sys:gift:ask:team/normal_hint/${ada.id}/${expiry}/1`);
  await ada.write(`sys:gift:ask:team/normal_hint/${ada.id}/${expiry}/1`);
  await ada.write(`sys:gift:give:team/normal_hint/${ada.id}/${expiry}/${ada.id}`);
  const take = async (step: string) => Number((await ada.chat('claim', { step })).d.count);
  expect(await take('early')).toBe(0);
  for (let i = 0; i < 2; i++) await bo.write(`sys:gift:give:team/normal_hint/${bo.id}/${expiry}/${ada.id}`);
  expect((await ada.read()).filter(({ text }) => text.startsWith('sys:gift:'))).toHaveLength(2);
  expect([await take('a'), await take('a'), await take('b')]).toEqual([1, 1, 0]);
  const helps = (await bo.members()).map(({ u, h }: { u: string; h: number }) => [u, h]);
  expect(Object.fromEntries(helps)).toEqual({ [ada.id]: 0, [bo.id]: 1 });
});

test('clubs live: they welcome, answer, help within minutes, and talk on while nobody is there', async () => {
  const { server, meet, wait } = await start();
  const ada = await meet('Ada');
  const { d } = await call(server, 'matchmaking/ggm', { numMatches: '20' });
  const clubs: { m: string; i: string }[] = JSON.parse(d.m);
  expect(clubs).toHaveLength(20);
  const open = clubs.find(({ i }) => i.split(':')[2] === '0');
  expect(await ada.enter(open?.m ?? '')).toBe(true);
  const members: Member[] = membersOf(server, { id: open?.m ?? '' });
  expect(members.length).toBeGreaterThan(7);

  let read = await ada.read();
  const news = async (seconds: number) => {
    wait(seconds);
    const fresh = await ada.read(read.at(-1)?.number);
    read = [...read, ...fresh];
    return fresh.filter(({ from }) => from !== ada.id);
  };
  expect((await news(90)).some(({ text }) => text.includes('Ada'))).toBe(true);
  await ada.write('Does my catalogue have a robotic kitten?');
  expect((await news(30)).length).toBe(1);

  const expiry = START + 24 * HOUR;
  await ada.write(`sys:gift:ask:team/normal_hint/${ada.id}/${expiry}/${GIFTS_PER_REQUEST}`);
  const gifts = (await news(20 * 60)).filter(({ text }) => text.endsWith(`/${expiry}/${ada.id}`));
  expect(new Set(gifts.map(({ from }) => from)).size).toBe(GIFTS_PER_REQUEST);

  for (let day = 0; day < 20; day++) await news(24 * HOUR);
  const spoken = read.filter(({ text }) => !text.startsWith('sys:'));
  expect(spoken.length).toBeGreaterThan(20);
  // Nobody speaks for the player, and no hint is asked for without a request.
  expect(said(spoken, ada.id)).toHaveLength(1);
  const profile = await ada.members();
  expect(profile.every(({ s, ts }: { s: number; ts: number }) => s >= 0 && ts >= s)).toBe(true);

  // Whoever comes after a quiet day finds what was said on it above their own welcome.
  wait(24 * HOUR);
  const bo = await meet('Bo');
  await bo.enter(open?.m ?? '');
  expect((await bo.read()).at(-1)?.text).toMatch(`sys:team:jt:${bo.id}`);
});

test('news reach members of the same club, wherever they asked for it, and once', async () => {
  const { meet, server } = await start();
  const [ada, bo, eve] = [await meet('Ada'), await meet('Bo'), await meet('Eve')];
  await bo.enter(await ada.found('Morning Post'));
  for (const { push } of [bo, eve]) await push('updateFirebaseId', { firebaseId: 'browser-1' });
  const tell = ({ push }: typeof ada, more = {}) =>
    push('sendPushNotif', { syncId: `${bo.id}:${bo.id}:${eve.id}`, ...more });
  await tell(ada, { notifType: 'chat_push_notif', message: '<b>team</b>' });
  expect((await tell(eve)).s).toBe(false);
  const read = async ({ push }: typeof ada) => JSON.parse((await push('read', { firebaseId: 'browser-1' })).d.pushes);
  expect(await read(bo)).toMatchObject([{ about: 'chat' }]);
  expect([await read(bo), await read(eve)]).toEqual([[], []]);
  expect(server.table('pushes').all()).toEqual([]);
});

test('residents answer whole words, and say nothing again before all else was said', async () => {
  const { server } = await start();
  const club = newClub(server, {});
  const kitten = answerTo(server, club, 'My catalogue of robots has a KITTEN!');
  expect(kitten).toMatch(/cat|lap/i);
  expect(answerTo(server, club, 'catalogue, robots, thinking')).toBe(undefined);
  const lines = Array.from({ length: 60 }, () => lineOn(server, club, 'hello'));
  expect([lines.slice(0, 30), lines.slice(30)].map((half) => new Set(half).size)).toEqual([30, 30]);
});
