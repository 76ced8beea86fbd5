import { expect, test } from 'vitest';
import { startGame } from '../../../testing/startGame.ts';

async function startPlayer(options: Parameters<typeof startGame>[0] = {}) {
  const game = await startGame({ host: { qvutil: ({ a }) => (a === 'versionCode' ? '100' : '') }, ...options });
  game.Config.isFlutterGame.value = true;
  game.Config.setUserInfo({ gid: 27, trackingClient: 0 });
  await game.User.init();
  return game;
}

type Game = Awaited<ReturnType<typeof startGame>>;

/** The rows of every upload from the queue, without the events that are told at once. */
function uploads({ server }: Game): string[][] {
  const rows = server.calls.filter(({ service }) => service === 'track').map(({ data }) => `${data.tr}`.split('^'));
  return rows
    .map((batch) => batch.filter((row) => row && !/^[^:]*:runtime:/.test(row)))
    .filter((batch) => batch.length);
}

/** The words of a row. */
const wordsOf = (row = '') => row.split(':').slice(1, 8).join(' ').trim();

/** What the game does every ten seconds. */
async function play({ time, Track }: Game, seconds: number): Promise<void> {
  for (let second = 0; second < seconds; second += 10) {
    Track.syncToServer();
    await time.advance(10_000);
  }
}

test('1,200 events go in batches of 500, at most one a minute, also when the game is restarted in between', async () => {
  let game = await startPlayer();
  await game.Track.init();
  for (let i = 0; i < 1200; i++) game.Track.trackCounter('puzzle', `${i}`);
  await play(game, 60);
  expect(uploads(game).map((batch) => batch.length)).toEqual([500]);
  await play(game, 20);
  expect(uploads(game).map((batch) => batch.length)).toEqual([500, 500]);

  game.Track.saveData();
  game = await startPlayer({ files: game.files, server: game.server, now: game.time.epoch() });
  await game.Track.init();
  await play(game, 120);
  const sent = uploads(game);
  expect(sent.map((batch) => batch.length)).toEqual([500, 500, 200]);
  expect(sent.flat().map(wordsOf)).toEqual(Array.from({ length: 1200 }, (_, i) => `puzzle ${i}`));
});

test('when the player leaves, everything has been told', async () => {
  const game = await startGame({ run: true });
  await game.time.advance(20_000);
  game.Track.trackCounter('puzzle', 'last');
  game.host.leave();
  await game.time.advance(0);
  expect(uploads(game).at(-1)?.map(wordsOf)).toEqual(expect.arrayContaining(['puzzle last', 'session length 20']));
});

test('what no answer has confirmed is sent again but counted once', async () => {
  const game = await startPlayer();
  await game.Track.init();
  await game.time.advance(0);
  game.server.lose('track/sync');
  game.Track.trackCounter('session', 'end');
  game.Track.syncPendingTracking({ force: true });
  await game.time.advance(0);
  game.Track.syncPendingTracking({ force: true });
  await game.time.advance(0);
  game.Track.syncPendingTracking({ force: true });
  await game.time.advance(0);
  expect(uploads(game)).toHaveLength(2);
  const counted = game.server.tables.tracked.of(game.User.getTrackingId());
  expect(counted.filter((row) => row.includes(':session:end:'))).toHaveLength(1);
});

test('an event keeps its words in their places, whatever is in them and whenever it happens', async () => {
  const game = await startPlayer();
  game.Track.trackCounter('log', 'TypeError: "a:b" ^ 1', 'early');
  await game.Track.init();
  game.Track.trackCounter('log', 'twice');
  game.Track.trackCounter('log', 'twice');
  await game.time.advance(1000);
  game.Track.trackCounter('log', 'twice', '', '', '', '', '', '5', 'me@home.org');
  const { trackingId } = game.User.userData;
  const start = new Date('2026-03-02T10:00').getTime() / 1000;
  const rows = [
    `${trackingId}:log:TypeError---a-b----1:early:::::100:${start}:::^`,
    `${trackingId}:log:twice::::::100:${start}:::^`,
    `${trackingId}:log:twice::::::100:${start + 1}:me@home.org:5:^`,
  ];
  expect(game.Track.getLastNTrackingStr()).toBe(rows.join(''));
});

test('the support sees the latest 500 events, also those that are too long for an upload', async () => {
  const game = await startPlayer();
  await game.Track.init();
  for (let i = 1; i <= 501; i++) game.Track.trackCounter('puzzle', `${i}`);
  game.Track.trackCounter('log', 'x'.repeat(600));
  const history = game.Track.getLastNTrackingStr().split('^').slice(0, -1);
  expect([history.length, wordsOf(history[0])]).toEqual([500, 'puzzle 3']);
  expect(wordsOf(history.at(-1))).toBe(`log ${'x'.repeat(600)}`);
  await play(game, 120);
  expect(uploads(game).flat()).toHaveLength(501);
});

test('an event that the servers refuse does not hold up the others', async () => {
  const game = await startPlayer();
  await game.Track.init();
  const { userData } = game.User;
  const { trackingId } = userData;
  userData.trackingId = 'one:too:many';
  game.Track.trackCounter('puzzle', 'bad');
  userData.trackingId = trackingId;
  game.Track.trackCounter('puzzle', 'good');
  await play(game, 150);
  expect(uploads(game).map((batch) => batch.length)).toEqual([2, 1]);
});

test('a damaged queue is replaced by its copy', async () => {
  const game = await startPlayer();
  await game.Track.init();
  game.Track.trackCounter('puzzle', 'kept');
  game.Track.saveData();
  const preferences = { trackingData: game.files.readText('preferences/trackingData') ?? '' };
  const later = await startPlayer({ files: { '/flutter-track.pb': 'damaged' }, preferences });
  await later.Track.init();
  await play(later, 10);
  expect(uploads(later).flat().map(wordsOf)).toContain('puzzle kept');
});
