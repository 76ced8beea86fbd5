/*
 * What a player's latest adverts have earned says what the next ones should: at least the floor, and no more than the
 * ceiling is asked for. Both follow from the mean of these CPMs and from the mean of their best, or worst, each times a
 * factor of its own; which factors depends on a threshold.
 */

/** For the mean of all, and for that of the best or worst. */
export type Factors = number[];

export function meanOf(cpms: number[]): number {
  return cpms.reduce((sum, cpm) => sum + cpm, 0) / cpms.length;
}

/** The mean of the CPMs that stand at these shares of all, from the lowest on. */
export function meanAt(cpms: number[], shares: number[]): number {
  const sorted = [...cpms].sort((a, b) => a - b);
  return meanOf(shares.map((share) => sorted[Math.round(share * sorted.length) - 1] ?? 0));
}

/** The last threshold that the value has reached. Below the first, it is the last of all. */
export function thresholdOf(table: Record<string, unknown>, value: number): number {
  const thresholds = Object.keys(table)
    .map(Number)
    .sort((a, b) => a - b);
  return thresholds.findLast((threshold) => threshold <= value) ?? thresholds.at(-1) ?? 0;
}
