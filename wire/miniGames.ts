/** How another round against the clock can be paid for, by the numbers that the app tells the game. */
export const payments = { none: 0, ticket: 1, coins: 2, video: 3 } as const;

const WEEK = 7 * 86_400;
/** 1970 began with a Thursday. */
const FIRST_MONDAY = 4 * 86_400;

/** The last second of a week's tournament, which ends with Sunday (UTC). All in unix seconds. */
export function endOfWeek(now: number): number {
  return FIRST_MONDAY + (Math.floor((now - FIRST_MONDAY) / WEEK) + 1) * WEEK - 1;
}
