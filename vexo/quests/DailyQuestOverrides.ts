import type { Section } from '../../platform/record.ts';
import { type QuestOverrideData, QuestOverrideMap } from '../records/QuestConfig.ts';
import * as Quests from './Quests/index.ts';

/* What the game changes in its daily quests. */

let overrides = new Map<string, QuestOverrideData>();

/** Takes {questOverridesData}. */
export function loadDQOptimisationData(data: Section): void {
  overrides = QuestOverrideMap.read(data).questOverridesData;
}

export function updateDQOptimisationData(request: Section): void {
  loadDQOptimisationData(request);
  Quests.updateAllQuests();
}

/** -1 where the game's own count holds. */
export function getQuestProgressOverride(questId: string): number {
  return Math.max(-1, overrides.get(questId)?.questProgress ?? -1);
}

/** 0 where the quest's own target holds. */
export function getQuestTargetOverride(questId: string): number {
  return Math.max(0, overrides.get(questId)?.targetOverride ?? 0);
}

export function getQuestDescriptionOverride(questId: string): string {
  return overrides.get(questId)?.description ?? '';
}

/** For a new day. Where the game's own count holds, it goes on doing so. */
export function resetDailyQuestOverridesQuestProgress(): void {
  for (const override of overrides.values()) override.questProgress = Math.min(override.questProgress, 0);
}
