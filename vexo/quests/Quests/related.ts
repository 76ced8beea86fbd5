import { COMPLETE, FRESH, SETTLED } from '../../records/QuestStatus.ts';
import { state } from '../../state.ts';
import { updateCrossGameQuestStatus } from './crossGame.ts';

/** Their quests stand in no list. */
export const RESERVED_BUCKETS: readonly number[] = [60, 61];

/** Links the quests that stand for the same thing, in both directions. */
export function makeRelatedQuests(): void {
  const { player, allQuests } = state;
  if (!player) return;
  const related = new Map<string, string[]>();
  const link = (from: string, to: string) => related.set(from, [...(related.get(from) ?? []), to]);
  const isListed = (questId: string) => {
    const quest = allQuests.get(questId);
    return quest !== undefined && !RESERVED_BUCKETS.includes(quest.bucketId);
  };
  for (const { questId, relatedQuests } of allQuests.values()) {
    if (!relatedQuests || relatedQuests === '0' || !isListed(questId)) continue;
    for (const other of relatedQuests.split(':').filter(isListed)) {
      link(questId, other);
      link(other, questId);
    }
  }
  player.crossGameRelatedQuests = related;
}

export function getRelatedQuestsForQuestId(questId: string): readonly string[] {
  if (state.player?.crossGameRelatedQuests.size === 0) makeRelatedQuests();
  return state.player?.crossGameRelatedQuests.get(questId) ?? [];
}

/** The quest and all that are related to it, also by way of others. Those that `isKnown` denies lead nowhere. */
export function collectRelated(questId: string, isKnown = (_questId: string) => true): string[] {
  const found = new Set<string>();
  const waiting = [questId];
  for (const next of waiting) {
    if (found.has(next) || !isKnown(next)) continue;
    found.add(next);
    waiting.push(...getRelatedQuestsForQuestId(next));
  }
  return [...found];
}

/** Gives all quests that stand for the same the status of one. */
export function updateRelatedQuests(questId: string, status: number): void {
  const { player, allQuests, currentQuests } = state;
  if (!player || player.crossGameRelatedQuests.size === 0) return;
  for (const id of collectRelated(questId, (other) => allQuests.has(other))) {
    const record = player.crossGameProgress.get(id) ?? { questId: id, status: FRESH, params: [] };
    // What isn't offered here is settled with it.
    record.status = status >= COMPLETE && !currentQuests.has(id) ? SETTLED : status;
    player.crossGameProgress.set(id, record);
  }
}

export function updateRelatedQuestsStatus(questIds: readonly string[], status: number): void {
  for (const questId of questIds) updateCrossGameQuestStatus(questId, status);
}
