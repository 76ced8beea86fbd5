import { expect, test } from 'vitest';
import { endOfWeek } from '../wire/miniGames.ts';
import { eventsAt } from './configs/events.ts';
import { GameServer } from './index.ts';
import { follow, invite } from './rivals.ts';
import { framesOf } from './seasons.ts';
import { call, join, keys } from './testing/callServer.ts';

const HOUR = 3600;
const WEEK = 7 * 24 * HOUR;
/** A Monday. */
const START = Date.UTC(2026, 2, 2) / 1000;

test.each(['tournament', 'race'] as const)('at any time a %s runs, and the next one follows it', (type) => {
  for (let time = START; time < START + 2 * WEEK; time += HOUR) {
    const [running, next] = eventsAt(type, time);
    expect(running.start <= time && time <= running.end).toBe(true);
    expect([next.start, eventsAt(type, next.start)[0]]).toEqual([running.end + 1, next]);
  }
});

test('the app knows without the servers when a small game’s tournament ends', () => {
  for (let time = START; time < START + WEEK; time += HOUR) {
    expect(endOfWeek(time)).toBe(eventsAt('search', time)[0].end);
  }
});

test('a race ends with each Friday', () => {
  const [race] = eventsAt('race', START + 4 * 24 * HOUR);
  expect(new Date(race.end * 1000).toISOString()).toBe('2026-03-06T23:59:59.000Z');
});

test('a season’s last race ends with its last Friday, and nobody gets a room until the next one begins', async () => {
  const server = new GameServer({ keys });
  const me = await join(server, 'ada');
  const days: string[] = [];
  // From Thursday on.
  for (let day = -4; day < 2; day++) {
    const second = START + day * 24 * HOUR;
    server.now = () => second * 1000;
    const ask = { ...me, bucket: 'rr', eventId: `${eventsAt('race', second)[0].id}`, userId: me.sid, score: '0' };
    const { s, d } = await call(server, 'leagues/fetch', ask);
    days.push(s ? new Date(Number(d.end) * 1000).toISOString().slice(5, 10) : '');
  }
  expect(days).toEqual(['02-27', '02-27', '', '', '', '03-04']);
});

test('a rival who has come to the finish has come there once and for all', () => {
  const [rival] = invite([200], 'SP2026');
  const seen = [20, 21, 24].map((hour) => follow(rival, START, START + 24 * HOUR, START + hour * HOUR, 20));
  expect(seen).toEqual(Array(3).fill({ solved: 20, at: expect.any(Number) }));
  expect(new Set(seen.map(({ at }) => at)).size).toBe(1);
});

test('rivals sleep, play on until the event is over, and keep to their pace', () => {
  const end = START + WEEK;
  for (const rival of invite(Array(50).fill(20), 'SP2026')) {
    const seen = Array.from({ length: 8 * 24 }, (_, hour) => follow(rival, START, end, START + hour * HOUR));
    const asleep = seen.slice(0, 24).filter(({ solved }, hour) => solved === seen[hour + 1]?.solved);
    expect(asleep.length).toBeGreaterThanOrEqual(7);
    seen.slice(1).forEach(({ solved, at }, hour) => {
      expect(solved).toBeGreaterThanOrEqual(seen[hour]?.solved ?? 0);
      expect(at).toBeLessThanOrEqual(START + (hour + 1) * HOUR);
    });
    expect(seen[7 * 24]).toEqual(seen.at(-1));
    expect(seen.at(-1)?.solved).toBeGreaterThan(7 * 20 * 0.5);
    expect(seen.at(-1)?.solved).toBeLessThan(7 * 20 * 1.1);
  }
});

test('long past races keep no rivals, and their player’s score for the season’s frame', async () => {
  const server = new GameServer({ keys });
  const me = await join(server, 'ada');
  const rooms = server.table<{ id: string; rivals: object[] }>('rooms');
  for (let week = 0; week < 6; week++) {
    const second = START - 3 * 24 * HOUR + week * WEEK;
    server.now = () => second * 1000;
    const [{ id }] = eventsAt('race', second);
    await call(server, 'leagues/fetch', { ...me, bucket: 'rr', eventId: `${id}`, userId: me.sid, score: '75' });
  }
  const counts = rooms.all().map(({ rivals }) => rivals.length);
  expect(counts.sort()).toEqual([0, 0, 4, 4, 4, 4]);
  // The first one was the winter's last.
  const { cosfd, cusfd } = framesOf(`${me.sid}`, server);
  expect([cosfd, cusfd]).toEqual(['WN2025:3', 'SP2026:150']);
});
