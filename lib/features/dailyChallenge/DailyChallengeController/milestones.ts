import * as QVRuntime from '../../../core/experiments/QVRuntime.ts';
import * as Log from '../../../core/Log.ts';
import * as Util from '../../../core/Util/index.ts';
import * as EconomySpecific from '../../../game/EconomySpecific.ts';
import * as GameController from '../../../game/GameController/index.ts';
import { Rewards } from '../../../game/model/Rewards.ts';
import { dcPuzzleData } from '../DailyChallengePuzzleData.ts';

/*
 * Where days in a row don't count, solved days fill a bar of up to a week, and some of them pay. Missed days change
 * nothing.
 */

const MOST_DAYS = 7;
const USUAL_DAYS = 5;

/** Takes up what the servers have set: the number of days, and what each pays. */
export function updateRuntimes(): void {
  const [days, ...rewards] = QVRuntime.getFields('dcmr');
  if (days === undefined) return;
  const count = Util.safeInt(days);
  dcPuzzleData.totalDaysForProgressBar = count < 1 ? USUAL_DAYS : Math.min(count, MOST_DAYS);
  dcPuzzleData.milestoneRewardsString = rewards.map(Rewards.parse).join(':');
  Log.d(`DC_LOG: runtimes updated: totalDaysInProgressBar: ${dcPuzzleData.totalDaysForProgressBar}`);
  Log.d(`DC_LOG: runtimes updated: miletone rewards: ${dcPuzzleData.milestoneRewardsString}`);
}

/** What the player can use by now of a day's reward, or a few coins instead; nothing when the day pays nothing. */
function rewardOf(day: number): Rewards {
  const { milestoneRewardsString, totalDaysForProgressBar } = dcPuzzleData;
  const reward = Rewards.parse(milestoneRewardsString.split(':')[day % totalDaysForProgressBar] ?? '');
  return reward.rewards.length > 0 ? EconomySpecific.getUsableRewards(reward) : reward;
}

/** Days of the bar count from 0. */
export function isMilestoneRewardDay(day: number): boolean {
  return rewardOf(day).rewards.length > 0;
}

/** The day just solved pays. */
export function isUserEligibleForMilestoneReward(): boolean {
  return isMilestoneRewardDay(dcPuzzleData.daysProgressOnProgressBar - 1);
}

/** One more day is solved. What it pays waits until it is claimed, or for the next start. */
export function countDay(): void {
  dcPuzzleData.pendingMilestoneReward = `${rewardOf(dcPuzzleData.daysProgressOnProgressBar)}`;
  dcPuzzleData.daysProgressOnProgressBar++;
}

/** What waits to be claimed. */
export function getMilestoneRewardToGrant(): Rewards {
  return Rewards.parse(dcPuzzleData.pendingMilestoneReward);
}

/** Pays what is still to be paid, once. */
export function grantMilestoneReward(): void {
  const reward = getMilestoneRewardToGrant();
  dcPuzzleData.pendingMilestoneReward = '';
  EconomySpecific.grantReward(reward, 'daily_challenge');
  GameController.saveData();
}
