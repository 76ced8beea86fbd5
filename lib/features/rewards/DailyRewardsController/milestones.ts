import { Rewards } from '../../../game/model/Rewards.ts';
import { getStreak } from './days.ts';
import { state } from './state.ts';

/* Some days of a streak pay a reward of their own. After the last one that is listed, they come at even intervals. */

/** The day of a milestone, counted from 0. Before the first one stands day 0. */
function getMilestoneByIndex(index: number): number {
  const { milestoneSeries: series, milestoneInterval } = state;
  if (index < 0) return 0;
  return series[index] ?? (series.at(-1) ?? 0) + (index - series.length + 1) * milestoneInterval;
}

/** The last milestone that a streak of so many days has reached; −1 before the first one. */
function indexAt(days: number): number {
  const { milestoneSeries: series, milestoneInterval } = state;
  const beyond = days - (series.at(-1) ?? 0);
  if (beyond >= 0) return series.length - 1 + Math.floor(beyond / milestoneInterval);
  return series.findLastIndex((milestone) => milestone <= days);
}

export function getLastAchievedMilestoneIndex(): number {
  return indexAt(getStreak());
}

/** What a day of the streak pays beside its gift box, if it is a milestone. */
export function rewardOf(day: number): Rewards | undefined {
  const index = indexAt(day);
  if (index < 0 || getMilestoneByIndex(index) !== day) return undefined;
  const { milestoneSeries: series, milestoneRewards } = state;
  const rewards = milestoneRewards.split(':');
  return Rewards.parse(rewards[Math.min(index, series.length, rewards.length - 1)] ?? '');
}

// What the popup shows.

/** The last milestone and the next three. While the reward of one waits, that one isn't passed yet. */
export function getCurrentFourMilestonesForUI(isClaimPending: boolean): number[] {
  const first = getLastAchievedMilestoneIndex() - Number(isClaimPending);
  return [0, 1, 2, 3].map((step) => getMilestoneByIndex(first + step));
}

/** How much of the way to the next milestone is done, and how much of it is new today, from 0 to 1. */
export function getProgress(isNewDay: boolean, isClaimPending: boolean): { existing: number; added: number } {
  const [last = 0, next = 0] = getCurrentFourMilestonesForUI(isClaimPending);
  const day = 1 / (next - last);
  const added = isNewDay ? day : 0;
  return { existing: (getStreak() - last) * day - added, added };
}
