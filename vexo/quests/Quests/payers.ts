import type { QuestConfig } from '../../records/QuestConfig.ts';
import { CLAIMED, COMPLETE, FRESH } from '../../records/QuestStatus.ts';
import type { QuestViewData } from '../../records/QuestViewData.ts';
import { state } from '../../state.ts';
import * as VexoUtils from '../../VexoUtils/index.ts';
import * as QuestGameProgress from '../QuestGameProgress.ts';
import { getProcessingType } from './configuration.ts';
import { getRecord } from './rounds.ts';
import { getQuestTargetForQuestConfig } from './targets.ts';

/*
 * Some buckets come in pairs, "levels non payer" and "levels payer": whoever pays for the first time goes on in the
 * second, and isn't paid there for what they have done in the first.
 */

const FREE = 0;
const PAID = 1;

/** For those who don't pay, the bucket of those who do. */
let brothers: ReadonlyMap<number, number> | undefined;
/** Quests that were completed before the pairs were known. */
const early: string[] = [];

export function arePayerBucketsKnown(): boolean {
  return brothers !== undefined;
}

export function createNonPayerToPayerBucketMap(): void {
  const free = findBuckets(FREE);
  const paid = findBuckets(PAID);
  brothers = new Map(
    [...free].flatMap(([type, bucketId]) => {
      const brother = type.includes('non payer') ? paid.get(type.replace('non payer', 'payer')) : undefined;
      return brother === undefined ? [] : [[bucketId, brother] as const];
    }),
  );
  early.splice(0).forEach(completePayerBrother);
}

/** Where those go on who pay for the first time. */
export function getPayerBucket(bucketId: number): number | undefined {
  return brothers?.get(bucketId);
}

function findBuckets(payerFlag: number): Map<string, number> {
  const buckets = new Map<string, number>();
  for (const quest of state.currentQuests.values()) {
    const type = quest.bucketType.trim().toLowerCase();
    if (quest.payerFlag === payerFlag && !buckets.has(type)) buckets.set(type, quest.bucketId);
  }
  return buckets;
}

/** The same step of those who pay counts as claimed. */
export function completePayerBrother(questId: string): void {
  if (!brothers) {
    early.push(questId);
    return;
  }
  const quest = state.currentQuests.get(questId);
  const progress = state.player?.inGameProgress;
  const bucket = quest?.payerFlag === FREE ? brothers.get(quest.bucketId) : undefined;
  if (bucket === undefined || !progress) return;
  const [next] = [...state.currentQuests.values()]
    .filter((other) => other.bucketId === bucket && (getRecord(other.questId)?.status ?? FRESH) < COMPLETE)
    .sort((a, b) => a.priority - b.priority);
  if (next)
    progress.set(next.questId, { questId: next.questId, status: CLAIMED, params: getBrotherParams(next, questId) });
}

function getBrotherParams(brother: QuestConfig, questId: string): unknown[] {
  const counter = () => QuestGameProgress.getQuestGameProgressByType(brother.questType);
  switch (getProcessingType(brother.questType)) {
    case 'absoluteProgressionInTime': {
      const begin = counter() - VexoUtils.safeInt(brother.params.split(':')[0]);
      return [Math.max(0, begin), VexoUtils.getCurrentTimestamp()];
    }
    case 'absoluteProgression':
    case 'absoluteProgressionMultiGrant':
    case 'dailyQuest':
    case 'dailyQuestVarKey':
      return [counter()];
    case 'multiAction':
      return [state.player?.inGameProgress.get(questId)?.params[0] ?? 0];
    case 'consecutiveDays': {
      const days = state.game?.consecutiveLogins ?? 0;
      return [days, 0, getQuestTargetForQuestConfig(brother) + days - 1];
    }
    default:
      return [];
  }
}

/**
 * Takes out what isn't for this player. Whoever pays keeps the other's quest once they have begun it; `replaceable` says
 * so, by quest.
 */
export function filterByPayerStatus(
  candidates: Map<number, QuestViewData>,
  replaceable: ReadonlyMap<string, boolean>,
): void {
  const isPayer = Boolean(state.game?.isPayer);
  for (const [bucketId, { config }] of [...candidates]) {
    if (!isPayer) {
      if (config.payerFlag === PAID) candidates.delete(bucketId);
      continue;
    }
    const isReplaceable = config.payerFlag === FREE ? replaceable.get(config.questId) : undefined;
    if (isReplaceable) {
      candidates.delete(bucketId);
      if (!config.dailyQuest) state.player?.inGameProgress.delete(config.questId);
    } else if (isReplaceable === false) {
      candidates.delete(brothers?.get(bucketId) ?? -1);
    }
  }
}

/** Daily quests have their own rule. */
export function isPayerNonPayerRequirementMet({ questType, payerFlag, dailyQuest }: QuestConfig): boolean {
  if (questType === 'vipLevelComplete') {
    const status = state.game?.subscriptionStatus;
    return (payerFlag === PAID && status === 2) || (payerFlag === FREE && status === 1);
  }
  return dailyQuest || payerFlag === 2 || payerFlag === (state.game?.isPayer ? PAID : FREE);
}
