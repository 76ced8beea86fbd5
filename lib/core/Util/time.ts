import * as clock from '../../../platform/clock.ts';

const MINUTE = 60;
const HOUR = 3600;
const DAY = 86_400;

/** The device's clock, in milliseconds since 1970. */
export function getCurrentTimestampMs(): number {
  return Math.floor(clock.epoch());
}

/** The device's clock, in seconds since 1970. */
export function getCurrentTimestamp(): number {
  return Math.floor(clock.epoch() / 1000);
}

export function getCurrentTime(): Date {
  return new Date(clock.epoch());
}

/** "Mar". The browser's own calendars would do it too, but the first use of them halts a slow phone for 50 ms. */
export function getShortMonth(date: Date): string {
  return date.toDateString().slice(4, 7);
}

/** 0 is the first of January. Days are counted by the calendar, since some last 23 hours and some 25. */
export function getDayOfYearFor(date: Date): number {
  return daysBetween(new Date(date.getFullYear(), 0, 1), date);
}

/** Today's, or that of so many days later. */
export function getDayOfYear(daysLater = 0): number {
  const day = getCurrentTime();
  day.setDate(day.getDate() + daysLater);
  return getDayOfYearFor(day);
}

export function getYesterdaysDayOfYear(): number {
  return getDayOfYear(-1);
}

/**
 * The midnight with which a day begins for the player, in seconds since 1970: today, or so many days after the day of a
 * given second.
 */
export function getDayStartTime(days = 0, timestamp = getCurrentTimestamp()): number {
  const time = new Date(timestamp * 1000);
  return new Date(time.getFullYear(), time.getMonth(), time.getDate() + days).getTime() / 1000;
}

/** The Monday 00:00 with which the week of the given second began for the player. */
export function getWeekStartTime(timestamp: number): number {
  const daysSinceMonday = (new Date(timestamp * 1000).getDay() + 6) % 7;
  return getDayStartTime(-daysSinceMonday, timestamp);
}

/** How often the player's date changes between the two moments. */
export function daysBetween(from: Date, to: Date): number {
  const day = (date: Date) => Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()) / 1000 / DAY;
  return day(to) - day(from);
}

/** "59:59", "01:00:00", "55:33:20"; or "61:01", when all of it is to be said in minutes. */
export function getFormattedTimeInMinutes(seconds: number, wholeMinutes = false): string {
  const { d, h, m, s } = parts(seconds);
  const hours = d * 24 + h;
  if (hours === 0 || wholeMinutes) return `${two(hours * 60 + m)}:${two(s)}`;
  return `${two(hours)}:${two(m)}:${two(s)}`;
}

export { getFormattedTimeInMinutes as getFormattedTime };

/** "02d 07h 33m", "23h 59m 59s", "59m 59s". */
export function getFormattedTimeWithUnits(seconds: number): string {
  const { d, h, m, s } = parts(seconds);
  if (d > 0) return `${two(d)}d ${two(h)}h ${two(m)}m`;
  if (h > 0) return `${two(h)}h ${two(m)}m ${two(s)}s`;
  return `${two(m)}m ${two(s)}s`;
}

/** "01d 01hr 01min", "01hr 01min 01s", "00hr 00min 5s". */
export function getFormattedTimeInDaysWithSeconds(seconds: number): string {
  const { d, h, m, s } = parts(seconds);
  if (d > 0) return `${two(d)}d ${two(h)}hr ${two(m)}min`;
  return `${two(h)}hr ${two(m)}min ${seconds < MINUTE ? s : two(s)}s`;
}

/** "1d 1h", "23h 59m". The last minute still reads as one. */
export function getFormattedTimeWithFirstTwoUnits(seconds: number): string {
  const { d, h, m } = parts(seconds);
  return d > 0 ? `${d}d ${h}h` : `${h}h ${seconds < MINUTE ? 1 : m}m`;
}

/** The time of day beside a chat message: "9:5 ". */
export function getFormattedDate(date: Date): string {
  return `${date.getHours()}:${date.getMinutes()} `;
}

/** A time that has run out reads as none left. */
function parts(seconds: number) {
  const left = Math.max(0, Math.floor(seconds));
  return {
    d: Math.floor(left / DAY),
    h: Math.floor(left / HOUR) % 24,
    m: Math.floor(left / MINUTE) % 60,
    s: left % MINUTE,
  };
}

function two(value: number): string {
  return String(value).padStart(2, '0');
}
