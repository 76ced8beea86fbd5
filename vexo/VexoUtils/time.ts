import { epoch } from '../../platform/clock.ts';

/** In seconds, as all times in the package. */
export const DAY = 86_400;

/** In seconds since 1970. */
export function getCurrentTimestamp(): number {
  return Math.floor(epoch() / 1000);
}

export function getCurrentTimestampMs(): number {
  return epoch();
}

/** The midnight with which the day of a moment began, where the player is. */
export function getDateTimeAtDayStart(second: number): Date {
  return new Date(new Date(second * 1000).setHours(0, 0, 0, 0));
}

/** From one day to another: one on which the clocks are changed counts as a whole one, too. */
export function getDaysDiffBetweenTimestamps(one: number, other: number): number {
  return Math.round(
    Math.abs(getDateTimeAtDayStart(one).getTime() - getDateTimeAtDayStart(other).getTime()) / (1000 * DAY),
  );
}

/** One number for each day where the player is: 20270131. It can be that of so many days later. */
export function getDayKey(second: number, daysLater = 0): number {
  const day = new Date(second * 1000);
  day.setDate(day.getDate() + daysLater);
  return day.getFullYear() * 10_000 + (day.getMonth() + 1) * 100 + day.getDate();
}

export function getSecondsToMidnight(second: number): number {
  return new Date(second * 1000).setHours(24, 0, 0, 0) / 1000 - second;
}

/** "2027-01-31" and "08-05-59", where the player is. */
export function getLocalDateAndTime(second: number): [date: string, time: string] {
  const at = new Date(second * 1000);
  const join = (...parts: number[]) => parts.map((part) => `${part}`.padStart(2, '0')).join('-');
  return [
    join(at.getFullYear(), at.getMonth() + 1, at.getDate()),
    join(at.getHours(), at.getMinutes(), at.getSeconds()),
  ];
}

/** "1h 5m", "5m 12s" or "12s", as short as it can be. */
export function getDurationInHHMMSS(ms: number): string {
  const [hours, minutes, seconds] = partsOf(ms);
  if (hours > 0) return `${hours}h ${minutes}m`;
  return minutes > 0 ? `${minutes}m ${seconds}s` : `${seconds}s`;
}

/** "01:05:12"; more than a day has more hours. */
export function getDurationInNumbers(ms: number): string {
  return partsOf(ms)
    .map((part) => `${part}`.padStart(2, '0'))
    .join(':');
}

function partsOf(ms: number): [hours: number, minutes: number, seconds: number] {
  const seconds = Math.trunc(ms / 1000);
  return [Math.trunc(seconds / 3600), Math.trunc(seconds / 60) % 60, seconds % 60];
}
