import { spawn } from 'node:child_process';
import crypto from 'node:crypto';
import { once } from 'node:events';
import { chmod, mkdir, mkdtemp, readFile, rm, stat, writeFile } from 'node:fs/promises';
import { request } from 'node:http';
import { syncBuiltinESMExports } from 'node:module';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setImmediate } from 'node:timers/promises';
import Database from 'libsql';
import { expect, test, vi } from 'vitest';
import { writeCall } from '../wire/envelope.ts';
import { makersGames } from '../wire/makersGames.ts';
import { sign } from '../wire/signing.ts';
import { eventsAt } from './configs/events.ts';
import { listen, serveBuilt } from './http.ts';
import { GameServer } from './index.ts';
import { loadKeys } from './settings.ts';
import { issueToken, isTokenOf } from './social.ts';
import { Tables } from './Tables.ts';
import { call, join as joinAs, keys, origin, post } from './testing/callServer.ts';

test('players and keys outlive the server', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'server-'));
  // The account tells the second of its last login.
  const open = () => Object.assign(new GameServer({ data: folder, keys }), { now: () => 1e12 });
  const first = open();
  const logIn = (server: GameServer) => call(server, 'user/login2', { trackingRefId: 'game' });
  const { d } = await logIn(first);

  // The first one was killed: nobody has closed it.
  const second = open();
  expect((await logIn(second)).d).toEqual(d);
  const path = join(folder, 'keys.json');
  // The disk was full at the first start.
  await writeFile(path, '');
  expect(loadKeys(path)).toEqual(loadKeys(path));
  // Installed apps have the old ones.
  await writeFile(path, '{"encryption":[');
  expect(() => loadKeys(path)).toThrow();
  expect(await readFile(path, 'utf8')).toBe('{"encryption":[');
  await rm(folder, { recursive: true });
});

test('who else uses the machine reads nothing of what players do and write, also where they once could', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'server-'));
  const paths = ['servers.db', 'tracked.db', 'feedback.txt', 'tickets'].map((name) => join(folder, name));
  const write = () => {
    const { papers } = new GameServer({ data: folder, keys });
    for (const name of ['feedback.txt', 'tickets/1.txt']) papers.append(name, 'secret');
  };
  const rights = async () => (await Promise.all(paths.map((path) => stat(path)))).map(({ mode }) => mode & 0o077);
  write();
  expect(await rights()).toEqual([0, 0, 0, 0]);
  for (const path of paths) await chmod(path, 0o755);
  write();
  expect(await rights()).toEqual([0o050, 0o050, 0o050, 0o050]);
  await rm(folder, { recursive: true });
});

test('what an action has changed before it failed is undone', () => {
  const tables = new Tables();
  const purses = tables.table<number>('purses');
  tables.transact(() => purses.set('anna', 5));
  const fail = () => {
    purses.set('anna', 6);
    purses.set('bert', 1);
    throw new Error('no more coins');
  };
  expect(() => tables.transact(fail)).toThrow('no more coins');
  tables.transact(() => purses.set('carl', 7));
  expect(purses.all()).toEqual([5, 7]);
});

test('two servers work on one folder, and wait for each other', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'server-'));
  const tables = new Tables(folder);
  const other = spawn(process.execPath, ['-e', OTHER, join(folder, 'servers.db')], {
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  await once(other.stdout, 'data');
  const purses = tables.table<number>('purses');
  tables.transact(() => purses.set('anna', (purses.get('anna') ?? 0) + 1));
  expect(purses.get('anna')).toBe(6);
  await rm(folder, { recursive: true });
});

/** Gives Anna five coins, and takes its time. */
const OTHER = `
  const database = new (require('libsql'))(process.argv[1]);
  database.exec("BEGIN IMMEDIATE; INSERT INTO rows VALUES ('purses', 'anna', '5')");
  console.log('begun');
  setTimeout(() => database.exec('COMMIT'), 300);`;

test('what games tell of themselves is kept once, for as long as the operator wants, whatever their clocks say', () => {
  const { tracked } = new Tables(undefined, 3);
  const day = (number: number) => number * 86_400;
  const rowOf = (id: string, number: number) => `${id}:puzzle:clear::::::100:${day(number)}:::`;
  tracked.add([rowOf('ada', 100), rowOf('ada', 100), rowOf('ada', 99), rowOf('ada', 97), rowOf('adam', 100)], day(100));
  tracked.add([rowOf('ada', 100), rowOf('ada', 900)], day(101));
  expect(tracked.of('ada')).toEqual([99, 100, 900].map((number) => rowOf('ada', number)));
  tracked.add([], day(102));
  expect(tracked.of('ada')).toEqual([100, 900].map((number) => rowOf('ada', number)));
  tracked.remove('ada');
  expect([tracked.of('ada'), tracked.of('adam')]).toEqual([[], [rowOf('adam', 100)]]);
  tracked.add([], day(104));
  expect(tracked.of('adam')).toEqual([]);
});

test('nobody waits while all leaves that has happened on busy days, and of quiet ones as many leave as have come', () => {
  const { tracked } = new Tables(undefined, 10);
  const day = (number: number) => number * 86_400;
  tracked.add(
    Array.from({ length: 30_000 }, (_, i) => `ada:${i}::::::::${day(i % 10)}:::`),
    day(9),
  );
  const left = [0, 0, 1].map((second) => {
    tracked.add([], day(20) + second);
    return tracked.of('ada').length;
  });
  expect(left).toEqual([10_000, 10_000, 0]);
});

test('in the records of older servers, players find what is theirs, and nobody reads endless texts of others', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'server-'));
  const old = new Database(join(folder, 'servers.db'));
  old.exec('CREATE TABLE rows (name TEXT, id TEXT, row TEXT, PRIMARY KEY (name, id)) WITHOUT ROWID');
  const add = (name: string, id: string, row: object) =>
    old.prepare('INSERT INTO rows VALUES (?, ?, ?)').run(name, id, JSON.stringify(row));
  const endless = 'x'.repeat(1e6);
  for (const [i, playerId] of ['ada', 'bo', 'ada'].entries()) add('tickets', `${i}`, { id: i, playerId });
  // More than move at once.
  for (let i = 0; i < 50; i++) add('claims', `ada/${i}`, { round: i });
  add('claims', `eve/${endless}`, { round: 0 });
  add('clubs', '7', { id: '7', name: 'Owls', badge: endless, country: endless, price: { coins: 5, step: endless } });
  add('gifts', '7/ada/9', { from: 'ada', claim: endless });
  add('members', '7/ada', { name: endless, picture: endless, rank: 1, reports: { [endless]: 3 } });
  add('messages', '7/1', { from: 'ada', text: endless });
  add('players', 'ada', { syncId: '5', details: { name: endless } });
  old.close();
  const tables = new Tables(folder);
  const table = (name: string) => tables.table<{ id: number; playerId: string }>(name);
  expect(table('tickets').having('playerId', 'ada')).toEqual([0, 2].map((id) => ({ id, playerId: 'ada' })));
  expect(table('claims').all()).toHaveLength(50);
  expect(['clubs', 'gifts', 'members', 'messages', 'players'].map((name) => table(name).all())).toEqual([
    [{ id: '7', name: 'Owls', badge: '1', country: '', price: { coins: 5, step: 'paid' } }],
    [{ from: 'ada', claim: 'taken' }],
    [{ name: 'A player', picture: '', rank: 1, reports: {} }],
    [],
    [{ syncId: '5', details: {} }],
  ]);
  await rm(folder, { recursive: true });
});

test("what grows with each call ends nobody else's game", async () => {
  const server = new GameServer({ keys });
  const eve = await joinAs(server, 'eve');
  const tell = (number: number) =>
    call(server, 'game/sg', { ...eve, tr: 'eve', lrts: number, ls: 0, dcq: number + 'x'.repeat(500_000) });
  const answers: boolean[] = [];
  for (let i = 0; i < 10; i++) answers.push((await tell(i)).s);
  expect([answers[0], answers.at(-1)]).toEqual([true, false]);
});

test('of lists without end in one call, the last or first part counts, and nobody waits for the rest', async () => {
  const server = new GameServer({ keys });
  const eve = await joinAs(server, 'eve');
  const list = <T>(length: number, make: (i: number) => T) => Array.from({ length }, (_, i) => make(i));
  const claim = (lrts: number, qcl: string) => call(server, 'game/sg', { ...eve, lrts, ls: 0, qcl, ci: 5 });
  // Read from each of its letters, this takes minutes.
  expect((await claim(1, 'x'.repeat(500_000))).s).toBe(true);
  expect((await claim(2, list(1200, (i) => `q${i}:1:1:1`).join(';'))).s).toBe(true);
  const quests = server.table<{ quest: string }>('claims').all();
  expect([quests.length, quests.some(({ quest }) => quest === 'q199')]).toEqual([1000, false]);

  const campaigns = JSON.stringify({ n: Object.fromEntries(list(100, (i) => [i, {}])) });
  const { d } = await call(server, 'dtis/sign', { campaigns });
  expect(Object.keys(JSON.parse(d.signatures).n)).toHaveLength(makersGames.length);
});

test("nobody waits while endless accounts under a player's tracking id are read", async () => {
  const server = new GameServer({ keys });
  for (let i = 0; i < 25; i++) {
    await joinAs(server, `adam${i}`, `shown/${i}`);
    const { pi: refId, gi } = await joinAs(server, `eve${i}`, 'shown');
    await call(server, 'user/updateChosen2', { refId, gi, chosenName: 'x'.repeat(10_000) });
  }
  expect(server.table('askers').all('shown/')).toHaveLength(20);
  expect(JSON.stringify(server.table('players').all()).length).toBeLessThan(50_000);
});

test('rows are found by the beginning of their ids alone', () => {
  const tables = new Tables();
  const members = tables.table<string>('members');
  for (const id of ['b/1', 'a/2', 'a/1', 'ab/1', '__proto__', "a/' OR 1=1"]) members.set(id, id);
  tables.table('clubs').set('a/3', 'of another table');
  members.delete('a/2');
  expect(members.all('a/')).toEqual(["a/' OR 1=1", 'a/1']);
  expect(members.get('__proto__')).toBe('__proto__');
  expect(members.get('constructor')).toBe(undefined);
});

test('rows of any length are read in the order of their ids, also where these have got another beginning', () => {
  const devices = new Tables().table<string>('devices');
  const all = Array.from({ length: 250 }, (_, i) => `${100 + i}📱`.padEnd(i % 60 ? 5 : 20_000));
  for (const device of all) devices.set(`ada/${device.trim()}`, device);
  devices.set('ada', 'another');
  devices.move('ada/', 'countess/');
  expect([...devices.each('countess/')]).toEqual(all);
  expect(devices.all()).toHaveLength(251);
});

test('what is unsigned, changed on the way or no request at all is refused', async () => {
  const server = new GameServer({ keys });
  const data = sign({ email: 'a@example.org' }, keys, 5);
  const call = (data: object) => ({ data: writeCall({ service: 'user', action: 'updateChosen2', data: { ...data } }) });
  const forms: Record<string, string>[] = [
    {},
    call({}),
    call({ ...data, email: 'b@example.org' }),
    { msg: 'x', ts: '5' },
    { data: `{"d":{"tr":${'['.repeat(5000)}${']'.repeat(5000)}},"c":"track","a":"sync"}` },
    call({ hTs: { toString: 1 } }),
    call({ ...data, hTs: '9'.repeat(400) }),
    call({ tr: 'x'.repeat(600_000) }),
    { data: `{"d":{"tr":[${'{},'.repeat(20_000)}0]},"c":"track","a":"sync"}` },
    { ...Object.fromEntries(Array.from({ length: 20 }, (_, i) => [i, ''])), ...call(data) },
    call(data),
  ];
  const answers = await Promise.all(forms.map((form) => post(server, form)));
  expect(answers.map(({ status }) => status)).toEqual([400, 403, 403, 400, 400, 400, 403, 400, 400, 400, 200]);
});

test('a member of the network is whoever has the code, and nobody else gets their token', async () => {
  const server = new GameServer({ keys });
  const logIn = async (code: string, name = '') => {
    const body = new URLSearchParams({ code, name });
    const reply = await server.fetch(new Request(`${origin}/social/login`, { method: 'POST', body }));
    return reply.ok ? reply.json() : reply.status;
  };
  const [adas, bos] = ['ABCDE23456FGHJK789LM', 'QQQQQ23456FGHJK789LM'];
  const ada = await logIn(adas, 'Ada');
  const bo = await logIn(bos, 'Bo');
  expect(await logIn(adas)).toMatchObject({ id: ada.id, name: 'Ada' });
  expect([isTokenOf(server, ada.id, ada.accessToken), isTokenOf(server, bo.id, ada.accessToken)]).toEqual([
    true,
    false,
  ]);
  for (const code of ['', 'ABCDE23456FGHJK789LN', ada.id]) expect(await logIn(code)).toBe(404);
  expect(await logIn('short', 'Eve')).toBe(404);
  expect(JSON.stringify(server.table('networkMembers').all())).not.toContain(adas);
});

test('whoever knows 5000 friends hears only of others', async () => {
  const server = Object.assign(new GameServer({ keys }), { now: () => 1e12 });
  const body = new URLSearchParams({ code: 'ABCDE23456FGHJK789LM', name: 'Ada' });
  const reply = await server.fetch(new Request(`${origin}/social/login`, { method: 'POST', body }));
  const { id: fbId, accessToken: fbAccessToken } = await reply.json();
  const ada = { ...(await joinAs(server, 'ada')), fbId, fbAccessToken };
  const told = async (contacts: object[]): Promise<{ i: string }[]> =>
    JSON.parse((await call(server, 'contacts/s', { ...ada, contacts: JSON.stringify(contacts) })).d.j);
  const [first, ...others] = await told([]);
  const known = Array.from({ length: 5000 }, (_, i) => ({ i: others[i]?.i ?? `${i}`, n: 'Bo', p: '', ne: 1, l: 0 }));
  expect(await told(known)).toEqual([first]);
});

test('an account is only handed over to the player who can prove to own it', async () => {
  const server = new GameServer({ keys });
  const logIn = (trackingRefId: string, fbAccessToken?: string) =>
    call(server, 'user/login2', { trackingRefId, lt: '1', fbid: '77', fbAccessToken });
  const owner = await logIn('first', issueToken(server, '77'));
  for (const token of [undefined, '', 'guessed', issueToken(server, '88')]) {
    expect((await logIn('thief', token)).d).toMatchObject({ agi: '', additionalUser: '' });
  }
  expect((await logIn('second', issueToken(server, '77'))).d).toMatchObject({ agi: owner.d.gi });

  const [refId] = owner.d.user.split('^');
  for (const id of [refId, '__proto__', 'constructor']) {
    expect((await call(server, 'user/updateChosen2', { refId: id, chosenName: 'Eve' })).s).toBe(false);
  }
});

test.for([{ device: '' }, { device: 'adas' }])(
  'whoever knows a tracking id gets no account that is played with, and a game without answers gets its own: device "$device"',
  async ({ device }) => {
    // The account tells the second of its last login.
    const server = Object.assign(new GameServer({ keys }), { now: () => 1e12 });
    const logIn = async (deviceId: string) =>
      (await call(server, 'user/login2', { trackingRefId: 'shown', deviceId })).d;
    // The first request may leave before the app has told the device.
    const ada = await logIn('');
    expect([await logIn(device), await logIn(device)]).toEqual([ada, ada]);

    const [pi, , , , sid] = ada.user.split('^');
    expect((await call(server, 'game/sg', { pi, gi: ada.gi, sid, lrts: 5, ls: 0 })).s).toBe(true);
    for (const other of ['', 'eves']) expect((await logIn(other)).gi).not.toBe(ada.gi);
    if (device) expect(await logIn(device)).toEqual(ada);
  },
);

test('a new player gets a number that nobody has', async () => {
  const server = new GameServer({ keys });
  const { sid } = await joinAs(server, 'ada');
  const draw = vi.spyOn(crypto, 'randomInt').mockImplementationOnce(() => Number(sid));
  syncBuiltinESMExports();
  expect((await joinAs(server, 'bo')).sid).not.toBe(sid);
  expect(draw).toHaveBeenCalledTimes(2);
  draw.mockRestore();
  syncBuiltinESMExports();
});

test('odd values cost nobody anything, and nobody plays under a foreign number', async () => {
  const server = new GameServer({ keys });
  const [eve, anna] = [await joinAs(server, 'eve'), await joinAs(server, 'anna')];
  const { d } = await call(server, 'game/sg', {
    ...eve,
    lrts: 5,
    ls: 0,
    ci: 'NaN',
    cd: '1e999',
    nhc: '2',
    whc: {},
    pc: 'NaN',
  });
  expect(JSON.parse(d.g)).toMatchObject({ ca: 200, nhi: 2, whi: 0 });
  for (const campaigns of [undefined, '{}', '{"n":{"27":null}}']) {
    expect((await call(server, 'dtis/sign', { ...eve, campaigns })).s).toBe(true);
  }

  expect((await call(server, 'team/ct', { refId: [eve.pi], hash: eve.gi, name: 'Ghosts' })).s).toBe(false);

  const eventId = `${eventsAt('tournament', server.second())[0].id}`;
  const enter = (who: object, userId: string) =>
    call(server, 'leagues/fetch', { ...who, bucket: 'we', eventId, userId, score: '50', gameSpecificData: '{' });
  const room = (await enter(eve, anna.sid)).d;
  expect(room.lbid).not.toBe((await enter(anna, anna.sid)).d.lbid);
  expect((await enter(eve, eve.sid)).d.lbid).toBe(room.lbid);
});

test.for([0, 60_000])(
  'what older copies of the records lack comes back once, however often the servers start, also with a clock %i ms behind',
  async (behind) => {
    const server = new GameServer({ keys });
    let now = 1e12;
    server.now = () => (now += 1000);
    const ada = await joinAs(server, 'ada');
    const heard = new Map<string, object>();
    let lrts = 0;
    const play = async (tr: string, ci = 0): Promise<number> => {
      const { d } = await call(server, 'game/sg', { ...ada, tr, ci, lrts: ++lrts, ls: 0, ...heard.get(tr) });
      const { ca } = JSON.parse(d.g);
      heard.set(tr, { ls: d.ls, hw: `${ca}:0:0:0` });
      return ca;
    };
    const games = server.table('games');
    const copy = () => games.get(`${ada.sid}`);
    const start = (old = copy()) => {
      games.set(`${ada.sid}`, old);
      Object.assign(server, { run: `${now}` });
    };
    await play('phone');
    const first = copy();
    await play('phone', 10);
    await play('tablet', 20);
    start(first);
    now -= behind;
    // The phone asks for an answer that hasn't come.
    await call(server, 'game/srf', { ...ada, tr: 'phone', lrts: ++lrts });
    start();
    expect([await play('tablet'), await play('phone')]).toEqual([230, 230]);

    now += behind;
    await play('phone');
    const second = copy();
    await play('phone', 40);
    start(second);
    await play('tablet', 80);
    const third = copy();
    await play('laptop');
    start(third);
    expect([await play('phone'), await play('laptop')]).toEqual([350, 350]);

    // A start is noted with the next call, also when that changes nothing: here in a copy, and before the clock is set.
    const ask = () => call(server, 'game/srf', { ...ada, tr: 'laptop', lrts: ++lrts });
    start();
    await ask();
    const fourth = copy();
    await play('phone', 5);
    await play('tablet', 6);
    start(fourth);
    await ask();
    now -= behind;
    await play('laptop', 7);
    await play('desktop');
    expect([await play('laptop'), await play('phone'), await play('tablet')]).toEqual([357, 362, 368]);

    // A guest logs in between two starts. What they bring along hasn't been lost.
    const guest = await joinAs(server, 'guest');
    await call(server, 'game/sg', { ...guest, tr: 'guest', lrts: ++lrts, ls: 0, ci: 100 });
    const logIn = ({ pi: refId, gi }: typeof ada) => call(server, 'user/login2', { refId, gi, lt: '3', appleid: '88' });
    await logIn(ada);
    const fifth = copy();
    await play('phone', 700);
    start(fifth);
    await logIn(guest);
    start();
    expect(await play('phone')).toBe(368 + 700 + 100);
  },
);

test('behind a proxy, all addresses that are handed out are those that players reach', async () => {
  const server = new GameServer({ keys, address: 'https://game.example' });
  const get = async (path: string) => (await server.fetch(new Request(origin + path))).text();
  const texts = await Promise.all(['/settings.json', '/content/qv_core_web/xpromoads/staging/config.json'].map(get));
  for (const text of texts) {
    expect(text).toContain('"https://game.example/content');
    expect(text).not.toContain('game.test');
  }
});

test('only files of the content and of the game are served', async () => {
  const server = new GameServer({ app: 'assets', keys });
  const status = async (path: string) => (await server.fetch(new Request(origin + path))).status;
  expect(await status('/content/qv_core_web/ping')).toBe(200);
  expect(await status('/dictionary.txt')).toBe(200);
  expect(await status('/content/..%2findex.ts')).toBe(404);
  expect(await status('/..%2fpackage.json')).toBe(404);
});

test('the page has the settings in it, whatever stands in them, and files are kept for good only under the version that they have', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'built-'));
  await mkdir(join(folder, 'assets'));
  const link = '<link rel="preload" href="settings.json">';
  await writeFile(join(folder, 'index.html'), `<p>${link}</p>`);
  await writeFile(join(folder, 'assets/tune.mp3'), '0123456789');
  await writeFile(join(folder, 'assets/versions.json'), '{"tune.mp3":"1a2b3c4d"}');
  const address = "https://$&.example/</script><script>'";
  const server = new GameServer({ app: folder, keys, address });
  const get = (path: string) => server.fetch(new Request(origin + path));
  const [, json = ''] = (await (await get('/')).text()).match(/^<p><script [^>]+>([^<]+)<\/script><\/p>$/) ?? [];
  expect(JSON.parse(json)).toEqual(await (await get('/settings.json')).json());
  // An app puts its own file beside it.
  expect(await (await get('/index.html')).text()).toContain(link);

  const isKept = async (path: string) => (await get(path)).headers.get('cache-control')?.includes('immutable');
  expect(await isKept('/assets/tune.mp3?1a2b3c4d')).toBe(true);
  // Games from before the last renewal.
  for (const path of ['/assets/tune.mp3?5e6f7a8b', '/assets/tune.mp3']) expect(await isKept(path)).toBe(false);
  await rm(folder, { recursive: true });
});

test('a game that was open when its pictures were drawn anew gets those that there are, and keeps none under the old names', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'built-'));
  await mkdir(join(folder, 'pictures'));
  for (const name of ['coin', 'coin-bag', 'bag']) await writeFile(join(folder, `pictures/${name}-1a2b3c4d.webp`), name);
  const server = new GameServer({ app: folder, keys });
  const get = async (name: string) => {
    const response = await server.fetch(new Request(`${origin}/pictures/${name}.webp`));
    const isKept = response.headers.get('cache-control')?.includes('immutable');
    return [response.status, await response.text(), isKept];
  };
  expect(await get('coin-1a2b3c4d')).toEqual([200, 'coin', true]);
  expect(await get('coin-5e6f7a8b')).toEqual([200, 'coin', false]);
  expect(await get('coin-bag-5e6f7a8b')).toEqual([200, 'coin-bag', false]);
  for (const name of ['gem-5e6f7a8b', 'in-5e6f7a8b', 'coin']) expect((await get(name))[0]).toBe(404);
  await rm(folder, { recursive: true });
});

test('music comes in parts, and texts come compressed to browsers that can read them so', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'built-'));
  await writeFile(join(folder, 'tune.mp3'), '0123456789');
  await writeFile(join(folder, 'words.txt'), 'whole');
  await writeFile(join(folder, 'words.txt.gz'), 'small');
  await writeFile(join(folder, 'words.txt.br'), 'smaller');
  const server = new GameServer({ app: folder, keys });
  const get = async (path: string, headers: HeadersInit = {}) => {
    const response = await server.fetch(new Request(`${origin}/${path}`, { headers }));
    return [response.status, response.headers.get('content-range'), await response.text()];
  };
  expect(await get('tune.mp3', { range: 'bytes=0-1' })).toEqual([206, 'bytes 0-1/10', '01']);
  expect(await get('tune.mp3', { range: 'bytes=7-' })).toEqual([206, 'bytes 7-9/10', '789']);
  expect(await get('tune.mp3', { range: 'bytes=-2' })).toEqual([206, 'bytes 8-9/10', '89']);
  expect(await get('tune.mp3', { range: 'bytes=10-' })).toEqual([416, 'bytes */10', '']);
  expect(await get('words.txt')).toEqual([200, null, 'whole']);
  expect(await get('words.txt', { 'accept-encoding': 'gzip, deflate' })).toEqual([200, null, 'small']);
  expect(await get('words.txt', { 'accept-encoding': 'gzip, deflate, br' })).toEqual([200, null, 'smaller']);
  const varies = async (path: string) => (await server.fetch(new Request(`${origin}/${path}`))).headers.has('vary');
  expect([await varies('words.txt'), await varies('tune.mp3')]).toEqual([true, false]);
  await rm(folder, { recursive: true });
});

test('whoever runs the servers reads of their faults, and not of each phone that loses its network', async () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const http = serveBuilt(new GameServer({ keys }));
  const address = await listen(http, 0);
  const call = request(address, { method: 'POST', headers: { 'content-length': 9 } }).on('error', () => {});
  call.write('data=');
  const [incoming] = await once(http, 'request');
  call.destroy();
  await new Promise((resolve) => incoming.on('close', resolve));
  await setImmediate();
  http.close();
  expect(log).not.toHaveBeenCalled();
  log.mockRestore();
});

test('a call that is too large is refused while it arrives, and so is what makes no sense', async () => {
  const http = serveBuilt(new GameServer({ keys }));
  const address = await listen(http, 0);
  for (const path of ['//', '/content/%E0%A4%A']) {
    const [{ statusCode }] = await once(request(address, { path }).end(), 'response');
    expect([path, statusCode]).toEqual([path, 400]);
  }
  const call = request(address, { method: 'POST' });
  // It never ends.
  call.write('x'.repeat(2 ** 23));
  const [answer] = await once(call, 'response');
  expect(answer.statusCode).toBe(413);
  call.destroy();
  http.close();
});
