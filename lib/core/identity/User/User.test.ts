import { expect, test, vi } from 'vitest';
import { type Game, startGame } from '../../../testing/startGame.ts';

async function startPlayer(options: Parameters<typeof startGame>[0] = {}) {
  const game = await startGame(options);
  game.Config.isFlutterGame.value = true;
  game.Config.setUserInfo({ gid: 27, trackingClient: 0 });
  const isNew = await game.User.init();
  const changes: boolean[][] = [];
  game.core.handOver({ ...game.core.above, handleUserResponseActions: (...flags) => changes.push(flags) });
  return { ...game, isNew, changes };
}

const logins = (server: Awaited<ReturnType<typeof startPlayer>>['server']) =>
  server.calls.filter(({ action }) => action === 'login2').length;

test('a player is the same after a kill, from the first moment on', async () => {
  const first = await startPlayer();
  const { trackingId } = first.User.userData;
  expect(first.isNew).toBe(true);
  expect(trackingId).toMatch(/^\w{1,5}-\w{1,4}$/);

  const second = await startPlayer({ files: first.files });
  expect(second.isNew).toBe(false);
  expect(second.User.userData.trackingId).toBe(trackingId);
});

test('what the player does offline is kept', async () => {
  const { User, files } = await startPlayer();
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')));
  User.setIsPayer();
  User.updateNameEmail('Ada', 'ada@example.com');
  const { User: later, Config } = await startPlayer({ files });
  expect(later.getIsPayer()).toBe(true);
  expect([Config.name, Config.email]).toEqual(['Ada', 'ada@example.com']);
});

test.each([
  ['cut off', 20],
  ['empty', 0],
])('a player whose file is %s is still the same', async (_, length) => {
  const { files, User } = await startPlayer();
  files.save('/flutter-user.pb', { data: files.readText('/flutter-user.pb')?.slice(0, length) ?? '', modified: 0 });
  expect((await startPlayer({ files })).User.getTrackingId()).toBe(User.getTrackingId());
});

test('a damaged identity is put aside, and the game goes on with a new one', async () => {
  const damaged = 'not a record';
  const { User, isNew, files } = await startPlayer({ files: { '/flutter-user.pb': damaged } });
  expect(isNew).toBe(true);
  expect(User.getTrackingId()).not.toBe('');
  expect(files.readText('/flutter-damaged-user.pb')).toBe(damaged);

  const { host } = await startGame({ run: true, files: { '/flutter-user.pb': damaged } });
  const args = expect.objectContaining({ a: 'recordError', reason: 'a non-fatal error' });
  expect(host.calls).toContainEqual({ method: 'crashlytics', args });
});

test('the first login gives an account, which is on the device at once', async () => {
  const { User, Config, server, time, files, changes } = await startPlayer();
  User.syncToServer(false, 0);
  await time.advance(0);
  const { qvId } = User.userData;
  expect(qvId).not.toBe('');
  expect(Config.refId).toBe(qvId);
  expect(changes).toEqual([[false, true]]);
  expect(server.calls.find(({ service }) => service === 'dau_mapping')?.data).toMatchObject({ qv_id: qvId });

  User.syncToServer(false, 0);
  await time.advance(0);
  expect(logins(server)).toBe(1);
  expect((await startPlayer({ files })).User.getQvId()).toBe(qvId);
});

test('a login without an answer is tried again after a minute, and leads to the same account', async () => {
  const { User, server, time } = await startPlayer();
  server.lose('user/login2');
  const attempts = [];
  for (let second = 0; second <= 60; second += 10) {
    User.syncToServer(false, 0);
    await time.advance(10_000);
    attempts.push(logins(server));
  }
  expect(attempts).toEqual([1, 1, 1, 1, 1, 1, 2]);
  expect(User.getSyncId()).not.toBe('');
  expect(server.table('players').all()).toMatchObject([{ qvId: User.getQvId() }]);
});

test.for([10, 80])('a network that was gone for %i seconds of the first login', async (seconds) => {
  const { User, time } = await startGame({ run: true });
  await time.advance(9000);
  const network = globalThis.fetch;
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')));
  await time.advance(seconds * 1000);
  vi.stubGlobal('fetch', network);
  expect(User.getSyncId()).toBe('');
  await time.advance(10_000);
  expect(User.getSyncId()).not.toBe('');
});

test('an incomplete login reply changes nothing', async () => {
  const { User, changes } = await startPlayer();
  const before = { ...User.userData };
  const user = 'id^1^2^0^sync^^^^^^^^';
  const whole = { user, xid: 'x', gpsid: 'g', xh: 'h', gi: 'i', agi: '' };
  const incomplete = [
    { ...whole, xh: undefined },
    { ...whole, user: 'id^1' },
    { ...whole, agi: 'older' },
  ];
  for (const data of incomplete as Record<string, string>[]) {
    const reply = { success: true, controller: 'user', action: 'save', data, timestamp: 0 };
    expect(() => User.respHandler(reply)).toThrow();
  }
  expect(User.userData).toEqual(before);
  expect(changes).toEqual([]);
});

test('a social login finds the account of another device, and its name is taken once', async () => {
  const first = await startPlayer();
  await first.Channels.init();
  first.User.syncToServer(false, 0);
  await first.time.advance(0);
  first.logIn();
  await first.time.advance(0);
  expect(first.changes.at(-1)).toEqual([false, false]);
  expect(first.User.userData).toMatchObject({ connectQvIds: [first.User.getQvId()], connectNetworks: [1] });

  const second = await startPlayer({ server: first.server });
  await second.Channels.init();
  second.User.syncToServer(false, 0);
  await second.time.advance(0);
  const oldSyncId = second.User.getSyncId();
  const names: string[] = [];
  second.FacebookController.login(() => names.push(second.User.getName()));
  second.host.send({ route: 'facebook', type: 'login', success: 1 });
  expect(names).toEqual([]);
  second.logIn();
  second.logIn();
  await second.time.advance(60_000);
  second.FacebookController.isLoggedIn();
  await second.time.advance(0);
  expect(names).toEqual(['Ada Lovelace']);
  expect(second.User.getQvId()).toBe(first.User.getQvId());
  expect(second.changes).toContainEqual([true, false]);
  const moved = second.server.calls.find(({ action }) => action === 'updateSyncId');
  expect(moved?.data).toMatchObject({ oldSyncId, newSyncId: first.User.getSyncId() });
});

test.for([
  { trouble: 'meets another request', seconds: 5 },
  { trouble: 'gets no answer', seconds: 15 },
])('a social login that $trouble is told again', async ({ seconds }) => {
  const { User, server, time, logIn } = await startGame({ run: true });
  await time.advance(seconds * 1000);
  server.lose('user/login2');
  await time.advance(5000);
  logIn();
  await time.advance(80_000);
  expect(User.userData.connectNetworks).toEqual([1]);
  const told = logins(server);
  await time.advance(60_000);
  expect(logins(server)).toBe(told);
});

test.for<[string, number, (game: Game) => void]>([
  ['the social network', 1, ({ FacebookController }) => FacebookController.login(() => {})],
  ['Apple', 2, ({ host }) => host.send({ route: 'qvlogin', type: 'apple', appleid: '88' })],
])(
  'a login with %s of which the servers have not heard when the game ends is told at the next start',
  async ([, network, logIn]) => {
    const first = await startGame({ run: true });
    await first.time.advance(15_000);
    first.server.lose('user/login2');
    logIn(first);
    await first.time.advance(0);
    expect(first.User.userData.connectNetworks).toEqual([]);

    const { files, server } = first;
    const { User, time } = await startGame({ run: true, files, server, now: first.time.epoch() });
    await time.advance(15_000);
    expect(User.userData.connectNetworks).toEqual([network]);
  },
);

test('the access token reaches the core services, but no file and no log', async () => {
  const log = vi.spyOn(console, 'log').mockImplementation(() => {});
  const { Channels, Config, Log, host, files } = await startPlayer();
  Log.init();
  await Channels.init();
  host.send({ route: 'facebook', type: 'refreshToken', accessToken: 'SECRET', permissions: 'email' });
  expect(Config.fbAccessToken).toBe('SECRET');
  expect([...files.files.keys()].filter((path) => files.readText(path)?.includes('SECRET'))).toEqual([]);
  const lines = log.mock.calls.join('\n');
  log.mockRestore();
  expect(lines).toContain('facebook refreshToken (route, type, accessToken, permissions)');
  expect(lines).not.toContain('SECRET');
});

test.for([
  { country: 'AU', asks: false, status: true },
  { country: 'DE', asks: true, status: false },
])('a new player in $country', async ({ country, asks, status }) => {
  const { User, server } = await startPlayer({ host: { qvutil: ({ a }) => (a === 'getCountry' ? country : '') } });
  expect(User.getPrivacyPolicyStatus()).toBe(status);
  await expect.poll(() => server.calls.some(({ action }) => action === 'privacy')).toBe(asks);
});
