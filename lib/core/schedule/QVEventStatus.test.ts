import { expect, test } from 'vitest';
import { startGame } from '../../testing/startGame.ts';
import type { EventDetails } from './EventDetails.ts';

const COPY = '/flutter-27-local-QVEventStatus.json';
const START = Date.UTC(2026, 2, 2) / 1000;

const detailsOf = (eventId: number): EventDetails => ({
  configMap: { eventId },
  endTimeOffset: 0,
  useServerTime: false,
  version: 0,
});

/** A type of events that only this copy of the schedule knows. Its times count from the start of the test. */
const scheduleOf = (...rows: [id: number, start: number, end: number, more?: string][]) =>
  JSON.stringify({
    race: {
      schema: ['eventId', 'st', 'et', 'ed'],
      config: rows.map(([id, start, end, ...more]) => [id, START + start, START + end, ...more]),
      version: 4,
    },
  });

async function startWith(schedule: string, now = START * 1000) {
  const game = await startGame({ files: { [COPY]: schedule }, now });
  const { GameUtil, QVEventStatus, QVServerTime, Timers, time } = game;
  const seconds = () => time.epoch() / 1000 - START;
  /** What the owner of the events hears, and when. */
  const heard: string[] = [];
  const hear =
    (what: string) =>
    (_: string, { configMap }: EventDetails) => {
      heard.push(`${seconds()} ${what} ${configMap.eventId}`);
      return what === 'renew';
    };
  GameUtil.setConfig();
  QVServerTime.useClientTimeForTesting.value = true;
  return {
    ...game,
    heard,
    begin() {
      QVEventStatus.init({
        validEventTypeUuids: ['race'],
        isValidNextEvent: () => true,
        startNextEventCallback: hear('start'),
        completeCurrentEventCallback: hear('end'),
        updateCurrentEventDetailsCallback: hear('renew'),
      });
      Timers.startTimer();
    },
  };
}

test('an event ends a second late, and the next one starts once the owner has completed it', async () => {
  const { begin, heard, time, QVEventStatus } = await startWith(scheduleOf([7, 15, 52], [8, 53, 100]));
  begin();
  await time.advance(75_000);
  expect(heard).toEqual(['15 start 7', '53 end 7', '62 end 7', '72 end 7']);
  QVEventStatus.markCurrentEventCompleted('race', detailsOf(8));
  await time.advance(10_000);
  QVEventStatus.markCurrentEventCompleted('race', detailsOf(7));
  await time.advance(10_000);
  expect(heard.slice(4)).toEqual(['82 end 7', '90 start 8']);
});

test('an event goes on after a restart, in the form that the schedule has by then', async () => {
  const first = await startWith(scheduleOf([7, 0, 100]));
  first.begin();
  await first.time.advance(20_000);
  const saved = JSON.parse(JSON.stringify(first.QVEventStatus.saveData()));
  expect(saved).toMatchObject({
    cedm: { race: { config: { eventId: 7 }, eto: 0, ust: false, v: 4 } },
    cecm: { race: false },
  });

  const next = await startWith(scheduleOf([7, 0, 60, 'shorter']), first.time.epoch());
  next.QVEventStatus.loadData(saved);
  next.begin();
  next.QVEventStatus.setEventEndTimeOffset('race', 10);
  await next.time.advance(35_000);
  // Once by the copy that the device has, once by the servers' schedule.
  expect(next.heard).toEqual(['20 renew 7', '20 renew 7', '51 end 7']);
});

test.each(['{"race":', '[]', '{"race":{"schema":5}}'])('a schedule that reads %s starts nothing', async (schedule) => {
  const { begin, heard, time } = await startWith(schedule);
  begin();
  await time.advance(20_000);
  expect(heard).toEqual([]);
});

test('the servers have a schedule', async () => {
  const { files, time } = await startGame({ run: true });
  await time.advance(0);
  expect(JSON.parse(files.readText(COPY) ?? '')).toMatchObject({
    '72137582-b42d-4716-753b-3ad1771fad4a': { version: 1 },
  });
});
