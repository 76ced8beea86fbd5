// Not built yet.

import { signal } from '@preact/signals';
import { keepSection } from '../../../platform/keepSection.ts';
import type { Section } from '../../../platform/record.ts';
import { ViewKey } from '../../../platform/ViewKey.ts';

/** What the popup grows from. */
export const dailyRewardButtonKey = new ViewKey('llp_daily_reward');

export const { loadData, saveData } = keepSection();

/** In unix seconds, as is the next claim's time. */
export const lastAppPauseDate = signal(0);
export const nextDailyBonusClaimTimestamp = 0 as number;
export const nextDailyBonusRewardDay = 0 as number;

export function updateRuntimes(): void {}
export function checkTodaysDailyRewardStatus(_isForced: boolean): void {}
export function handlePendingClaim(): void {}
export function handleGameSyncResponse(_claimTime: number, _rewardDay: number): void {}
export function fireDailyRewardButtonTapTracking(_showsJewel: boolean): void {}

export function getDailyRewardObjToSync(): Section {
  return {};
}

export function isValidExperiment(): boolean {
  return false;
}

/** Whether the popup is to open by itself. */
export function isAutoTriggeredAnim(): boolean {
  return false;
}

export function shouldSurfaceDailyRewards(): boolean {
  return false;
}

export function isNextRewardDayMilestone(): boolean {
  return false;
}

export function isRewardClaimedForToday(): boolean {
  return true;
}
