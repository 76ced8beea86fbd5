import { once } from 'node:events';
import { mkdtemp, rm, writeFile } from 'node:fs/promises';
import { request } from 'node:http';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { writeCall } from '../wire/envelope.ts';
import { sign } from '../wire/signing.ts';
import { listen, serveBuilt } from './http.ts';
import { GameServer } from './index.ts';
import { loadKeys, makeKeys } from './settings.ts';
import { issueToken } from './social.ts';
import { Tables } from './Tables.ts';

const origin = 'http://game.test';

test('players and keys outlive the server', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'server-'));
  const open = () => new GameServer({ data: folder, keys: loadKeys(join(folder, 'keys.json')) });
  const settingsOf = async (server: GameServer) => (await server.fetch(new Request(`${origin}/settings.json`))).json();
  const first = open();
  first.table<{ coins: number }>('purses').anna = { coins: 5 };
  const { keys } = await settingsOf(first);
  await post(first, { data: writeCall({ service: 'user', action: 'ping', data: {} }) });

  const second = open();
  expect(second.table('purses')).toEqual({ anna: { coins: 5 } });
  expect((await settingsOf(second)).keys).toEqual(keys);
  await rm(folder, { recursive: true });
});

test.each(['', '{"anna":'])(
  'a table of which a power cut has left %j goes on from the version before',
  async (rest) => {
    const folder = await mkdtemp(join(tmpdir(), 'server-'));
    const tables = new Tables(folder);
    for (const coins of [5, 6]) {
      tables.get('purses').anna = coins;
      tables.save();
    }
    await writeFile(join(folder, 'purses.json'), rest);
    expect(new Tables(folder).get('purses')).toEqual({ anna: 5 });
    await rm(folder, { recursive: true });
  },
);

test('what is unsigned, changed on the way or no request at all is refused', async () => {
  const keys = makeKeys();
  const server = new GameServer({ keys });
  const data = sign({ email: 'a@example.org' }, keys, 5);
  const call = (data: object) => ({ data: writeCall({ service: 'user', action: 'updateChosen2', data: { ...data } }) });
  const forms: Record<string, string>[] = [
    {},
    call({}),
    call({ ...data, email: 'b@example.org' }),
    { msg: 'x', ts: '5' },
    call(data),
  ];
  const answers = await Promise.all(forms.map((form) => post(server, form)));
  expect(answers.map(({ status }) => status)).toEqual([400, 403, 403, 400, 200]);
});

test('an account is only handed over to the player who can prove to own it', async () => {
  const keys = makeKeys();
  const server = new GameServer({ keys });
  const call = async (action: string, data: object) => {
    const text = writeCall({ service: 'user', action, data: sign({ ...data }, keys, 5) });
    return (await post(server, { data: text })).json();
  };
  const logIn = (trackingRefId: string, fbAccessToken?: string) =>
    call('login2', { trackingRefId, lt: '1', fbid: '77', fbAccessToken });
  const owner = await logIn('first', issueToken(server, '77'));
  for (const token of [undefined, '', 'guessed', issueToken(server, '88')]) {
    expect((await logIn('thief', token)).d).toMatchObject({ agi: '', additionalUser: '' });
  }
  expect((await logIn('second', issueToken(server, '77'))).d).toMatchObject({ agi: owner.d.gi });

  const [refId] = owner.d.user.split('^');
  for (const id of [refId, '__proto__', 'constructor']) {
    expect((await call('updateChosen2', { refId: id, chosenName: 'Eve' })).s).toBe(false);
  }
});

test('only files of the content and of the game are served', async () => {
  const server = new GameServer({ app: 'assets', keys: makeKeys() });
  const status = async (path: string) => (await server.fetch(new Request(origin + path))).status;
  expect(await status('/content/qv_core_web/ping')).toBe(200);
  expect(await status('/dictionary.txt')).toBe(200);
  expect(await status('/content/..%2findex.ts')).toBe(404);
  expect(await status('/..%2fpackage.json')).toBe(404);
});

test('music comes in parts, and texts come compressed to browsers that can read them so', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'built-'));
  await writeFile(join(folder, 'tune.mp3'), '0123456789');
  await writeFile(join(folder, 'words.txt'), 'whole');
  await writeFile(join(folder, 'words.txt.gz'), 'small');
  const server = new GameServer({ app: folder, keys: makeKeys() });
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
  await rm(folder, { recursive: true });
});

test('a call that is too large is refused while it arrives', async () => {
  const http = serveBuilt(new GameServer({ keys: makeKeys() }));
  const call = request(await listen(http, 0), { method: 'POST' });
  // It never ends.
  call.write('x'.repeat(2 ** 21));
  const [answer] = await once(call, 'response');
  expect(answer.statusCode).toBe(413);
  call.destroy();
  http.close();
});

function post(server: GameServer, form: Record<string, string>): Promise<Response> {
  return server.fetch(new Request(`${origin}/login/rest`, { method: 'POST', body: new URLSearchParams(form) }));
}
