import { afterEach, expect, test, vi } from 'vitest';
import { startGame } from '../../testing/startGame.ts';
import * as time from './time.ts';

afterEach(() => void vi.unstubAllEnvs());

test('times left', () => {
  const texts: [(seconds: number) => string, Record<number, string>][] = [
    [time.getFormattedTime, { 5: '00:05', 3599: '59:59', 3600: '01:00:00', 200000: '55:33:20' }],
    [time.getFormattedTimeInMinutes, { 3599: '59:59', 3661: '01:01:01' }],
    [(seconds) => time.getFormattedTimeInMinutes(seconds, true), { 3661: '61:01' }],
    [time.getFormattedTimeWithUnits, { 3599: '59m 59s', 3600: '01h 00m 00s', 200000: '02d 07h 33m' }],
    [time.getFormattedTimeInDaysWithSeconds, { 5: '00hr 00min 5s', 65: '00hr 01min 05s', 90061: '01d 01hr 01min' }],
    [time.getFormattedTimeWithFirstTwoUnits, { 0: '0h 1m', 65: '0h 1m', 86399: '23h 59m', 90061: '1d 1h' }],
  ];
  for (const [format, expected] of texts) {
    expect(Object.keys(expected).map((seconds) => format(Number(seconds)))).toEqual(Object.values(expected));
  }
});

test('days and weeks begin at midnight, also when the clocks have changed', async () => {
  vi.stubEnv('TZ', 'Europe/Madrid');
  const dayOf = (text: string) => time.getDayOfYearFor(new Date(text));
  expect([dayOf('2026-01-01T00:00'), dayOf('2026-03-30T00:10'), dayOf('2026-12-31T23:59')]).toEqual([0, 88, 364]);

  const seconds = (text: string) => new Date(text).getTime() / 1000;
  expect(time.getWeekStartTime(seconds('2026-03-29T23:59'))).toBe(seconds('2026-03-23T00:00'));
  expect(time.getWeekStartTime(seconds('2026-03-30T00:00'))).toBe(seconds('2026-03-30T00:00'));

  const { Util } = await startGame({ now: '2029-01-01T08:00' });
  expect(Util.getYesterdaysDayOfYear()).toBe(365);
});
