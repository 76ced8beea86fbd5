import type { QuestConfig } from '../../records/QuestConfig.ts';
import { ACTIVE, CLAIMED, COMPLETE } from '../../records/QuestStatus.ts';
import * as DailyQuestOverrides from '../DailyQuestOverrides.ts';
import * as QuestGameProgress from '../QuestGameProgress.ts';
import * as Quests from '../Quests/index.ts';
import type { Candidate, Offer } from '../Quests/offers.ts';
import { getQuestDay, getTimeLeft, isDailyQuestEligibleDays, isPayer, trackDailyQuestState } from './days.ts';

/** All that were offered in this run. */
export const questsEligibleToBeShown = new Set<string>();

/** How far the player is with a quest of today. */
export function offer({ quest, target, record, rival, now }: Candidate): Offer | undefined {
  const { questId, cr } = quest;
  if (!cr || !isDailyQuestEligibleDays() || !isForPlayer(quest)) return;
  const required = DailyQuestOverrides.getQuestTargetOverride(questId) || target;
  const done = Math.min(getDailyQuestProgress(quest), required);
  if (!record) trackDailyQuestState(quest, 'assign', `${required}`);
  const today = record ?? Quests.newRecord(questId, ACTIVE);
  // Other devices hear by way of the servers to which day this belongs. Where they are, it may be another one.
  today.params = [done, now, required, getQuestDay(now)];
  if (done === required) Quests.updateInGameQuestStatus(questId, COMPLETE);
  questsEligibleToBeShown.add(questId);
  return {
    progress: today.status === COMPLETE ? required : done,
    target: required,
    params: today.params,
    timeLimit: getTimeLeft(now),
    place: !rival || rival.status === CLAIMED ? 'first' : 'none',
    isReplaceable: isPayer(),
  };
}

/** Those who pay have quests of their own. */
export function isForPlayer({ payerFlag }: QuestConfig): boolean {
  return payerFlag === 2 || payerFlag === (isPayer() ? 1 : 0);
}

function getDailyQuestProgress({ questId, questType, params }: QuestConfig): number {
  const override = DailyQuestOverrides.getQuestProgressOverride(questId);
  if (override !== -1) return override;
  if (Quests.getProcessingType(questType) === 'dailyQuest') {
    return QuestGameProgress.getQuestGameProgressByType(questType);
  }
  if (params) return QuestGameProgress.getQuestGameProgressByType(questType, params);
  Quests.trackProcessingFailure('dq_params_undefined', questType);
  return 0;
}
