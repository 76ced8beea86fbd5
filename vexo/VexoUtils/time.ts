import { epoch } from '../../platform/clock.ts';

const DAY = 86_400_000;

/** In seconds since 1970, as everywhere in the package. */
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

/** The days between two moments' midnights: a little less or more than whole where the clocks were changed. */
export function getDaysDiffBetweenTimestamps(one: number, other: number): number {
  return Math.abs(getDateTimeAtDayStart(one).getTime() - getDateTimeAtDayStart(other).getTime()) / DAY;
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
