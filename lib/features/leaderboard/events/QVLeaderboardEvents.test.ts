import { expect, test } from 'vitest';
import { startGame } from '../../../testing/startGame.ts';
import { RACE } from './eventTypes.ts';
import type { LeaderboardData } from './LeaderboardData.ts';
import { readRows } from './rows.ts';

/** A Tuesday, on which a race begins that ends with Friday. */
const START = Date.UTC(2026, 2, 3);
const HOUR = 3600;

/** Somebody who has begun to race, by rules that only watch. */
async function enter() {
  const game = await startGame({ now: START });
  game.GameUtil.setConfig();
  await game.User.init();
  game.GameController.puzzleData.username = 'Ada';
  game.User.syncToServer(false, 0);
  game.QVServerTime.fetchServerTime();
  await game.time.advance(0);
  const told: string[] = [];
  const tell = (what: string) => () => void told.push(what);
  const event = new game.QVLeaderboardEvents({
    type: RACE,
    refreshIntervalForLb: 60,
    shouldUseRefreshOpt: true,
    isEndSettled: true,
    isPrizeDue: () => false,
    trackingCallback: (...row) => void told.push(row.join(' ')),
    fetchResponseCallback: tell('has a room'),
    refreshResponseCallback: tell('knows more'),
    finalRefreshRespReceivedCallback: tell('has the results'),
    expireEventCallback: tell('may expire'),
  });
  const day = START / 1000 / 86_400;
  const details = {
    configMap: { eventId: day, st: START / 1000, et: START / 1000 + 4 * 24 * HOUR - 1, ed: 1440 },
    endTimeOffset: 0,
    useServerTime: true,
    version: 1,
  };
  const actions = () => game.server.calls.flatMap(({ service, action }) => (service === 'leagues' ? [action] : []));
  return { ...game, actions, details, event, told };
}

test('a player gets a room of rivals, and keeps the order in it over a restart', async () => {
  const { actions, details, event, LeaderboardData, server, time, told } = await enter();
  event.startNextEvent(details);
  event.eventStartActions('rr1');
  event.leaderboardData.eventStartedOnClient = true;
  event.updateScore(0);
  event.updateScore(4);
  await time.advance(0);
  expect(server.calls.at(-1)).toMatchObject({ action: 'fetch', data: { score: '4', username: 'Ada', bucket: 'rr1' } });
  expect(event.leaderboardData).toMatchObject({ leaderboardSize: 5, userPutInLeaderBoard: true, userRank: 1 });
  expect(event.leaderboardData.lbUsersMap.size).toBe(5);
  expect(told.slice(-3)).toEqual(['enter 1', 'lb_sequence 1', 'has a room']);

  for (let hour = 0; hour < 16; hour++) {
    await time.advance(HOUR * 1000);
    event.syncToServer(false);
  }
  await time.advance(0);
  const idsOf = ({ lbUsersMap }: LeaderboardData) => [...lbUsersMap.keys()];
  const scores = [...event.leaderboardData.lbUsersMap.values()].map(({ score }) => score);
  expect(scores).toEqual([...scores].sort((a, b) => b - a));
  expect(scores[0]).toBeGreaterThan(20);
  expect(event.getUserData(idsOf(event.leaderboardData)[event.leaderboardData.userRank - 1] ?? '').username).toBe(
    'Ada',
  );
  expect(new Set(actions().slice(1))).toEqual(new Set(['refreshOpt']));

  const saved = JSON.parse(JSON.stringify(LeaderboardData.write(event.leaderboardData)));
  expect(saved.groudId).toBe('rr1');
  expect(idsOf(LeaderboardData.read(saved))).toEqual(idsOf(event.leaderboardData));
});

test('the results come once the event is over, however often the network fails', async () => {
  const { actions, details, event, server, time, told } = await enter();
  event.startNextEvent(details);
  event.eventStartActions('rr');
  event.fetchInitialLeaderboard({ force: true });
  await time.advance(0);
  event.leaderboardData.eventStartedOnClient = true;
  server.lose('leagues/update');
  event.updateScore(75);
  event.setEventEndTimeOffset(4 * 24 * HOUR - 1 - 60);
  await time.advance(62_000);

  event.updateScore(1);
  expect(event.getMyScore()).toBe(75);
  server.fail('leagues/refreshOpt');
  event.endCurrentEvent(details);
  await time.advance(30_000);
  server.lose('leagues/refreshOpt');
  event.syncToServer(false);
  await time.advance(120_000);
  event.syncToServer(false);
  expect(actions()).toEqual(['fetch', 'update', 'refreshOpt', 'refreshOpt']);
  await time.advance(60_000);
  event.syncToServer(false);
  await time.advance(0);
  expect(event.leaderboardData).toMatchObject({
    finalRefreshPending: false,
    finalRefreshRespReceived: true,
    userRank: 1,
  });
  expect(event.getMyScore()).toBe(75);
  expect(told.filter((what) => what === 'has the results')).toHaveLength(1);

  event.endCurrentEvent(details);
  expect(told.at(-1)).toBe('may expire');
});

test('a device whose clock is set shows the time that is really left', async () => {
  const { details, event, QVServerTime, server, time } = await enter();
  const now = time.epoch();
  server.now = () => now;
  time.setEpoch(now + HOUR * 1000);
  QVServerTime.fetchServerTime();
  await time.advance(0);
  event.startNextEvent(details);
  expect(event.getTimeLeftForEventEnd()).toBe(4 * 24 * HOUR - 1);
});

test('an answer to an event that is over changes nothing in the next one', async () => {
  const { details, event, server, time } = await enter();
  event.startNextEvent(details);
  event.eventStartActions('rr');
  server.delay('leagues/fetch', time.advance(0));
  event.fetchInitialLeaderboard({ force: true });
  event.resetLeaderboardData();
  event.startNextEvent(details);
  await time.advance(0);
  expect(event.leaderboardData).toMatchObject({ dataExpired: false, leaderboardId: '' });
});

test('the results are those from after the end, however late another answer comes', async () => {
  const { details, event, server, time } = await enter();
  event.startNextEvent(details);
  event.eventStartActions('rr');
  event.fetchInitialLeaderboard({ force: true });
  await time.advance(0);
  event.leaderboardData.eventStartedOnClient = true;
  event.updateScore(40);
  let arrive = () => {};
  server.delay('leagues/refreshOpt', new Promise<void>((resolve) => (arrive = resolve)));
  event.syncToServer(true);
  await time.advance(0);
  event.updateScore(4);
  await time.advance(0);
  server.lose('leagues/refreshOpt');
  event.endCurrentEvent(details);
  arrive();
  await time.advance(0);
  expect(event.leaderboardData.finalRefreshRespReceived).toBe(false);
  expect(event.getMyScore()).toBe(44);
});

test('a player of whom something odd is told takes part, and one without an id is left out', () => {
  const row = { uid: '7', un: '<b>Eve</b>', av: '../x.png', sc: '12', ua: 1e300, gsd: '{"f":5}' };
  const rows = [row, { un: 'nobody' }, 'x', { uid: '8', un: 8, av: [], fbid: {}, sc: 3.7, gsd: 'x' }];
  expect(readRows(JSON.stringify(rows))).toMatchObject([
    { refid: '7', username: '<b>Eve</b>', score: 12, updatedAt: 0, gameSpecificData: {} },
    { refid: '8', username: '', image: '', score: 3 },
  ]);
});
