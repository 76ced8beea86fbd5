import { afterEach, expect, test, vi } from 'vitest';
import { GameServer } from '../index.ts';
import { call, join, keys } from '../testing/callServer.ts';

afterEach(() => void vi.unstubAllEnvs());

/** As games count the days of their challenges. */
const day = (date: string) => (Date.parse(date) - Date.UTC(2022, 0, 1)) / 86_400_000;

test.each([
  ['in Los Angeles, in the evening', '2026-12-05T04:00Z', day('2026-12-04'), [1, 2, 3], 3],
  ['in Auckland, in the morning', '2026-12-04T20:00Z', day('2026-12-05'), [3, 4, 5], 3],
  ['in Kiritimati, in the morning', '2026-12-04T17:00Z', day('2026-12-05'), [3, 4], 2],
  ['where two days were missed', '2026-12-05T12:00Z', day('2026-12-05'), [1, 2, 3], 0],
  ['where a clock was a day ahead', '2026-12-05T12:00Z', day('2026-12-05'), [4, 5, 6], 2],
  ['with an older game', '2026-12-04T20:00Z', undefined, [3, 4, 5], 3],
  ['with a clock that is a year ahead', '2026-12-05T12:00Z', day('2027-12-05'), [4, 5, 370], 2],
  ['with nonsense in place of the day', '2026-12-05T12:00Z', { toFixed: '1e999' }, [4, 5], 2],
])("a new phone shows the player's days in a row %s", async (_, now, dcd, solved, streak) => {
  vi.stubEnv('TZ', 'UTC');
  const server = new GameServer({ keys });
  server.now = () => Date.parse(now);
  const me = await join(server, 'ada');
  const dcq = solved.map((date) => `${date}:${day('2026-11-30') + date}`).join(';');
  await call(server, 'game/sg', { ...me, tr: 'old', lrts: 1, ls: 0, dcq });
  const { d } = await call(server, 'game/sg', { ...me, tr: 'new', lrts: 2, ls: 0, dcd });
  expect(JSON.parse(d.g).dcs).toBe(streak);
});
