// Not built yet.

import { signal } from '@preact/signals';
import { keepSection } from '../../../platform/keepSection.ts';

interface QuestToast {
  text: string;
  questId: string;
  section?: string;
}

export const { loadData, saveData } = keepSection();

export const toastMessages: QuestToast[] = [];
/** Set by a login that switched the account, and cleared once the quests have begun anew. */
export const shouldCallResetInGameQuestData = signal(false);
/** There is a quest that the player hasn't seen. */
export const showNewTag = signal(false);
/** The way back from the quests leads to the day's puzzle. */
export const isOpenedFromDailyChallenge = signal(false);
/** Daily challenges solved today. */
export const dailyDCPuzzleClearsCount = signal(0);

export async function init(): Promise<void> {}
export function updateExperiments(): void {}
export async function updateAllQuests(): Promise<void> {}
export function incrementActionForQuestType(_questType: string): void {}
export function checkAndIncDailyMainPuzzleClearsCount(): void {}
export function checkAndIncDailyVideosWatchedCount(): void {}
export async function resetInGameQuestsData(_isProgressKept: boolean): Promise<void> {}
export function shareDataBetweenGames(): void {}
export function gettingSharedData(): void {}
export function showQuestCenter(): void {}
export function adwallIconTapAction(_source: string): void {}

/** Opens the adwall when it is due, and goes on with the game afterwards. */
export function adwallAutoPop(onExit: () => void): void {
  onExit();
}

export function canShowAdwallIcon(): boolean {
  return false;
}

export function getShowDotNotif(): boolean {
  return false;
}

export function isUserEligbleToSeeQuestCentre(): boolean {
  return false;
}

export function isDailyQuestCompleted(): boolean {
  return false;
}

export function shouldShowDailyQuestNotif(): boolean {
  return false;
}
