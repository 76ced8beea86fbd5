import * as QuestRuntimes from '../../config/QuestRuntimes.ts';
import type { DailyQuestsData } from '../../records/engineData.ts';
import type { QuestConfig } from '../../records/QuestConfig.ts';
import { state } from '../../state.ts';
import * as VexoUtils from '../../VexoUtils/index.ts';
import * as QuestGameProgress from '../QuestGameProgress.ts';
import * as Quests from '../Quests/index.ts';

let wasDayChecked = false;

/** Those who pay get other quests from the next day on, for good. */
const PAYS = 2;
const WILL_PAY = 1;

export function isPayer(): boolean {
  return state.player?.dailyQuestsData?.payerStatus === PAYS;
}

/** For how many days from the first on there are none yet. */
function getDqLockDays(): number {
  return VexoUtils.safeInt(QuestRuntimes.getRuntime('dqut', state.game?.isPayer ? 0 : 1) ?? 7);
}

export function isDailyQuestEligibleDays(): boolean {
  const lockDays = getDqLockDays();
  return lockDays <= 0 || Quests.getDXValue() >= lockDays;
}

/** The midnight from which on there are daily quests, in seconds since 1970. */
export function getDqUnlockMidnightTS(): number {
  const day = VexoUtils.getDateTimeAtDayStart(state.game?.userCreatedTimestamp ?? 0);
  return day.setDate(day.getDate() + getDqLockDays()) / 1000;
}

/**
 * The day whose quests the player has. A flight west can bring the day before again, and changes nothing. And midnight
 * waits for the servers' answer to a tap: what was tapped in time is paid.
 */
export function getQuestDay(now = VexoUtils.getCurrentTimestamp()): number {
  const last = state.player?.dailyQuestsData?.lastDateAppOpened;
  return last && (last === VexoUtils.getDayKey(now, 1) || Quests.isAnyWaiting()) ? last : VexoUtils.getDayKey(now);
}

/** In seconds, until there are new ones. */
export function getTimeLeft(now: number): number {
  const isAgain = getQuestDay(now) !== VexoUtils.getDayKey(now);
  return VexoUtils.getSecondsToMidnight(now) + (isAgain ? VexoUtils.DAY : 0);
}

/** Begins a new day where there is one. */
export function shouldResetDailyQuests(now = VexoUtils.getCurrentTimestamp()): void {
  const data = state.player?.dailyQuestsData;
  if (!data || !Quests.isConfigLoaded()) return;
  const isFirstCheck = !wasDayChecked;
  wasDayChecked = true;
  const today = getQuestDay(now);
  if (data.lastDateAppOpened === today) return;
  // Whoever hears of the new day may ask for it again at once.
  data.lastDateAppOpened = today;
  resetDailyQuestsProgress(data);
  Quests.updateInSessionData();
  const [date, time] = VexoUtils.getLocalDateAndTime(now);
  VexoUtils.sendTracking('daily_quest', '', 'quest_reset', 'quest_center', date, time);
  if (isFirstCheck && state.init.updateDailyData === -1) Quests.updateAllDailyData();
}

function resetDailyQuestsProgress(data: DailyQuestsData): void {
  QuestGameProgress.resetDailyQuestLocalProgress();
  Quests.resetDailyQuestsProgress();
  if (data.payerStatus === WILL_PAY || state.game?.isPayer) data.payerStatus = PAYS;
  VexoUtils.callGame('resetDailyQuests');
}

/** `action` is "assign" or "expire". */
export function trackDailyQuestState(quest: QuestConfig, action: string, detail: string): void {
  const player = `D${Quests.getDXValue()}_${state.game?.isPayer ? 'p' : 'np'}`;
  const [today] = VexoUtils.getLocalDateAndTime(VexoUtils.getCurrentTimestamp());
  VexoUtils.sendTracking('daily_quest', `${quest.bucketId}`, quest.questId, action, detail, player, today);
}

export function resetData(): void {
  if (state.player?.dailyQuestsData) state.player.dailyQuestsData.shouldReset = 0;
}
