import type { QuestConfig } from '../../records/QuestConfig.ts';
import type { QuestProgressData } from '../../records/QuestProgressData.ts';
import { CLAIMED, COMPLETE } from '../../records/QuestStatus.ts';
import { state } from '../../state.ts';
import * as VexoUtils from '../../VexoUtils/index.ts';
import * as QuestGameProgress from '../QuestGameProgress.ts';
import { getAppropriateDescription } from './descriptions.ts';
import { getQuestIcon } from './icons.ts';
import { updateDailyQuestsNotif } from './newDay.ts';
import { completePayerBrother } from './payers.ts';
import { getCoinReward } from './rewards.ts';
import { updateQuestStatusCounts } from './statusCounts.ts';
import { getQuestTargetForQuestConfig } from './targets.ts';
import { getTrackingString, trackQuest } from './tracking.ts';

/** The next sync looks at the servers' copy, and tells what is new. 0 would say that there was no look yet. */
const LONG_AGO = 1;

/** The servers have to hear of it. */
export function markInGameChange(): void {
  const { player } = state;
  // The last upload may have been noted by a clock that was wrong: what changes now is newer all the same.
  if (player) player.lastInGameLocalUpdate = Math.max(VexoUtils.getCurrentTimestamp(), player.lastInGameUpdate);
}

export function newRecord(questId: string, status: number, params: unknown[] = []): QuestProgressData {
  const record = { questId, status, params };
  state.player?.inGameProgress.set(questId, record);
  return record;
}

/** What is claimed stays so. */
export function updateInGameQuestStatus(questId: string, status: number): void {
  const record = state.player?.inGameProgress.get(questId);
  if (!record) {
    newRecord(questId, status);
    return;
  }
  if (record.status === status || record.status === CLAIMED) return;
  record.status = status;
  markInGameChange();
  if (!state.currentQuests.has(questId)) return;
  if (status === COMPLETE) {
    // The player's other devices would begin a quest in a time anew, and nobody could claim this one.
    if (state.player?.lastInGameFetch) state.player.lastInGameFetch = LONG_AGO;
    completePayerBrother(questId);
    tryShowQuestAnimation(questId, status);
    trackQuest('dialog', questId, 'complete', getTrackingString(questId));
    trackQuest('Xpromo', questId, 'complete', getTrackingString(questId));
  }
  updateQuestStatusCounts();
  updateDailyQuestsNotif();
}

/** Lets the game celebrate a finished quest. */
export function tryShowQuestAnimation(questId: string, status: number): void {
  const quest = state.currentQuests.get(questId);
  if (!quest || !QuestGameProgress.isQuestTypeUnlocked(quest.questType)) return;
  const target = getQuestTargetForQuestConfig(quest);
  VexoUtils.callGame('showQuestAnim', {
    status,
    ...describe(quest),
    curProgress: target,
    reqProgress: target,
    gameHosted: quest.gameHosted,
    isDailyQuest: quest.dailyQuest,
    iconUrl: getQuestIcon(quest),
    bucket: quest.bucketId,
    isXpromoQuest: quest.crossGame,
    expiry: 0,
  });
}

function describe(quest: QuestConfig) {
  return {
    questId: quest.questId,
    description: getAppropriateDescription(quest),
    questType: quest.questType,
    coinReward: getCoinReward(quest),
    section: getTrackingString(quest.questId),
    custom: quest.custom,
  };
}

/** Tells the game when the player passes a part of the way that it wants to hear of. */
export function checkMilestonesReached(quest: QuestConfig, current: number, required: number, status: number): void {
  const { player, init } = state;
  if (!player) return;
  const before = player.localProgress.get(quest.questId)?.previousProgress ?? 0;
  player.localProgress.set(quest.questId, { previousProgress: current });
  const isOnTheWay =
    status !== COMPLETE && required > 0 && required >= init.milestoneMinThreshold && current <= required;
  if (!isOnTheWay || current <= before) return;
  const percent = (progress: number) => (progress / required) * 100;
  const milestone = init.milestones.findLast((one) => percent(current) >= one && percent(before) < one);
  if (!milestone) return;
  const progress = { curProgress: current, reqProgress: required, milestone };
  VexoUtils.callGame('showMilestone', { ...describe(quest), status, ...progress });
}
