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
