import { seasonAt } from '../seasons.ts';

const DAY = 86_400;
/** More time than any event has, in minutes. */
const TOO_LONG = 8 * 24 * 60;

/**
 * On which days of a week the next event begins, at midnight (UTC), counted from a Thursday as 1970 began with one.
 * `minutes` is how long each player has for it.
 */
const week = { begins: [4], minutes: 7 * 24 * 60 };
const types = {
  tournament: { id: '72137582-b42d-4716-753b-3ad1771fad4a', begins: [0], minutes: 7 * 24 * 60 },
  /** One race ends with each Friday: a season's last one does. The next is left out, as the season ends in the middle of it. */
  race: { id: 'bbf172d9-6a9e-4934-428e-ed6444382632', begins: [2, 5], minutes: 24 * 60 },
  // Of the small games. The app around the game opens them, and games needn't know when.
  search: { id: '', ...week },
  rush: { id: '', ...week },
  blocks: { id: '', ...week },
};
export type EventType = keyof typeof types;

interface Event {
  id: number;
  start: number;
  end: number;
  minutes: number;
  /** Nobody gets into it any more. Only who was racing in it when the servers were renewed goes on. */
  isLeftOut: boolean;
}

/** The event that runs at this moment, in unix seconds, and the next one. */
export function eventsAt(type: EventType, now: number): [Event, Event] {
  const { begins, minutes } = types[type];
  const week = Math.floor(now / DAY / 7);
  const days = [-1, 0, 1, 2].flatMap((more) => begins.map((day) => (week + more) * 7 + day));
  const running = days.findLastIndex((day) => day * DAY <= now);
  const eventFrom = (i: number): Event => {
    const [day = 0, next = 0] = days.slice(i);
    const [start, end] = [day * DAY, next * DAY - 1];
    return { id: day, start, end, minutes, isLeftOut: type === 'race' && seasonAt(start) !== seasonAt(end) };
  };
  return [eventFrom(running), eventFrom(running + 1)];
}

/** The schedule as games read it. */
export function schedule(now: number) {
  const known = Object.entries(types).filter(([, { id }]) => id);
  const entries = known.map(([type, { id }]) => {
    const config = eventsAt(type as EventType, now).map(({ id, start, end, minutes, isLeftOut }) => {
      // Games ask for no room in a race for which there isn't enough time.
      return [id, start - DAY, start, end, isLeftOut ? TOO_LONG : minutes];
    });
    return [id, { schema: ['eventId', 'pre_start_time', 'st', 'et', 'ed'], config, version: 1 }];
  });
  return { version: 1, ...Object.fromEntries(entries) };
}
