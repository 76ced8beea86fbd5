import type { Section } from '../../../../platform/record.ts';
import * as Util from '../../../core/Util/index.ts';
import * as EconomySpecific from '../../../game/EconomySpecific.ts';
import { Rewards } from '../../../game/model/Rewards.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as milestones from './milestones.ts';
import { change, type GiftBox, isValidExperiment, state } from './state.ts';

/*
 * Each day the player may pick one of three gift boxes, from the day after the first start on. Days in a row make a
 * streak, which the opened popup counts; the gift is paid when a box is picked. Both are noted in the same step as what
 * they pay, so nothing is paid twice, whenever the game is killed.
 */

/** Who sets the clock to more days than these gets their gifts twice. */
const MOST_COUNTED = 60;

let isAutoTriggered = false;

/** A day begins, perhaps while the game runs. */
export function checkTodaysDailyRewardStatus(): void {
  handlePendingClaim();
  const [today, tomorrow] = [Util.getDayStartTime(), Util.getDayStartTime(1)];
  const claimTime = getClaimTime();
  const wasHereYesterday = state.lastAppPauseDate >= Util.getDayStartTime(-1);
  // Not only at a pause: a game that is killed has none.
  state.lastAppPauseDate = Util.getCurrentTimestamp();
  isAutoTriggered = false;
  if (claimTime === 0) change({ nextDailyBonusClaimTimestamp: tomorrow, nextDailyBonusRewardDay: 1 });
  else if (!isValidExperiment()) withdraw(1);
  // The phone's clock was ahead: otherwise the player would wait until then, or have the gift of a day again.
  else if (claimTime > tomorrow || hasCounted(today)) change({ nextDailyBonusClaimTimestamp: tomorrow });
  else if (claimTime <= today) {
    const isStreak = claimTime === today || wasHereYesterday;
    offer(isStreak ? state.nextDailyBonusRewardDay : 1);
  }
}

/**
 * Claims begin at midnight. After a journey to another time zone it is the nearest midnight there, but no day is lost
 * by it.
 */
function getClaimTime(claimTime = state.nextDailyBonusClaimTimestamp): number {
  if (claimTime === 0 || claimTime === Util.getDayStartTime(0, claimTime)) return claimTime;
  const days = (claimTime - Util.getDayStartTime()) / 86_400;
  return Util.getDayStartTime(days < 0 ? Math.ceil(days) : Math.round(days));
}

/** By the calendar, which is the same in all time zones. */
const numberOf = (midnight: number) => Util.daysBetween(new Date(2020, 0, 1), new Date(midnight * 1000));

function hasCounted(midnight: number): boolean {
  return state.countedDays.includes(numberOf(midnight));
}

function offer(rewardDay: number): void {
  isAutoTriggered = true;
  change({
    nextDailyBonusClaimTimestamp: Util.getDayStartTime(),
    nextDailyBonusRewardDay: rewardDay,
    dailyRewardsState: 'claimable',
    lastClaimedGiftBox: undefined,
    surfaceDailyRewardsUI: true,
  });
}

function withdraw(rewardDay: number): void {
  isAutoTriggered = false;
  change({
    nextDailyBonusRewardDay: rewardDay,
    dailyRewardsState: 'idle',
    lastClaimedGiftBox: undefined,
    surfaceDailyRewardsUI: false,
  });
}

/** The player was here on an earlier day and didn't open its reward: the day counts, but its gift is lost. */
function handlePendingClaim(): void {
  const claimTime = getClaimTime();
  if (claimTime < Util.getDayStartTime()) countDay(Util.getDayStartTime(1, claimTime));
}

/** The popup opens, and the day counts. Answers what the day itself pays, if it is a milestone. */
export function calculateAndSetNextClaimData(): Rewards | undefined {
  return countDay(Util.getDayStartTime(1));
}

function countDay(nextDailyBonusClaimTimestamp: number): Rewards | undefined {
  if (state.dailyRewardsState !== 'claimable' || !isValidExperiment()) return undefined;
  const day = state.nextDailyBonusRewardDay;
  const [claimTime, today] = [getClaimTime(), Util.getDayStartTime()];
  // A login has set the claim time to tomorrow already. So has a clock that was ahead, but then today was paid before.
  const paidDay = hasCounted(today) ? claimTime : Math.min(claimTime, today);
  const reward = milestones.rewardOf(day);
  const granted = reward && EconomySpecific.getUsableRewards(reward);
  isAutoTriggered = false;
  change({
    nextDailyBonusClaimTimestamp,
    nextDailyBonusRewardDay: day + 1,
    dailyRewardsState: 'claimed',
    countedDays: [...state.countedDays, numberOf(paidDay)].slice(-MOST_COUNTED),
  });
  TrackUtil.sendProgressTracking('runtime', 'streak', `${day}`);
  if (granted) EconomySpecific.grantReward(granted, 'daily_reward');
  return granted;
}

/** Pays what is in the box, once a day; answers it, or nothing when today's was paid before. */
export function grantDailyReward(giftBox: GiftBox): Rewards | undefined {
  if (isRewardClaimedForToday()) return undefined;
  const rewards = state.dailyRewards.split(':');
  const index = state.dailyRewardIndexToUse < rewards.length ? state.dailyRewardIndexToUse : 0;
  const reward = EconomySpecific.getUsableRewards(Rewards.parse(rewards[index] ?? ''));
  change({
    dailyRewardIndexToUse: (index + 1) % rewards.length,
    lastGrantedDailyReward: `${reward}`,
    // A popup that was opened before midnight pays for its own day. The new one still has its gift.
    lastClaimedGiftBox: state.dailyRewardsState === 'claimable' ? undefined : giftBox,
  });
  EconomySpecific.grantReward(reward, 'daily_reward');
  TrackUtil.sendProgressTracking('dialog', 'daily_reward', 'select', `${getStreak()}`, giftBox);
  const kind = reward.getCoinRewardValue() > 0 ? 'coins' : 'inventory';
  TrackUtil.sendProgressTracking('runtime', 'daily_reward', `${index}`, `${reward.getEquivalentCashVaue()}`, kind);
  return reward;
}

// What devices of the same account share.

export function getDailyRewardObjToSync(): Section {
  return { ndt: state.nextDailyBonusClaimTimestamp, ndr: state.nextDailyBonusRewardDay };
}

/** Another device has gone on with the streak. */
export function handleGameSyncResponse(claimTime: number, rewardDay: number): void {
  const today = Util.getDayStartTime();
  const next = getClaimTime(claimTime);
  if (rewardDay === 0 || next < today) return;
  if (next === today && !hasCounted(today)) offer(rewardDay);
  else if (state.dailyRewardsState === 'claimable') withdraw(rewardDay);
  // The servers hear that today's reward is taken here, so no other device offers it too.
  change({ nextDailyBonusClaimTimestamp: Util.getDayStartTime(1), nextDailyBonusRewardDay: rewardDay });
}

// What others ask.

/** How many days in a row count so far. */
export function getStreak(): number {
  return state.nextDailyBonusRewardDay - 1;
}

/** Whether the popup is to open by itself. */
export function isAutoTriggeredAnim(): boolean {
  return isValidExperiment() && isAutoTriggered;
}

export function shouldSurfaceDailyRewards(): boolean {
  return isValidExperiment() && state.surfaceDailyRewardsUI;
}

export function isNextRewardDayMilestone(): boolean {
  return milestones.rewardOf(state.nextDailyBonusRewardDay) !== undefined;
}

export function isRewardClaimedForToday(): boolean {
  return state.lastClaimedGiftBox !== undefined;
}
