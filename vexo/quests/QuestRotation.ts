import * as QuestRuntimes from '../config/QuestRuntimes.ts';
import * as ExperimentController from '../controllers/ExperimentController.ts';
import type { QuestRotationBucketData } from '../records/engineData.ts';
import { ACTIVE, COMPLETE, FRESH } from '../records/QuestStatus.ts';
import type { QuestViewData } from '../records/QuestViewData.ts';
import { state } from '../state.ts';
import * as VexoUtils from '../VexoUtils/index.ts';
import * as Quests from './Quests/index.ts';
import * as SocialQuests from './SocialQuests.ts';

/* A bucket with several quests shows one, and goes on to the next when the player has seen or tapped it often enough. */

const HOUR = 3600;

/** Moves buckets on whose quest was seen often enough, and gives the quest that each shows. */
export function getCandidateForBucket(buckets: ReadonlyMap<number, QuestViewData[]>): Map<number, QuestViewData> {
  const chosen = new Map<number, QuestViewData>();
  const taken = new Set<string>();
  for (const [bucketId, quests] of buckets) {
    const free = quests.filter(({ config }) => !taken.has(config.questId) && !isRelatedClicked(config.questId));
    const shown = choose(free, quests.length);
    if (!shown) continue;
    chosen.set(bucketId, shown);
    for (const questId of Quests.collectRelated(shown.config.questId)) taken.add(questId);
  }
  return chosen;
}

function isRelatedClicked(questId: string): boolean {
  const clicked = state.player?.questRotationData?.lastQuestClicked;
  return Quests.getRelatedQuestsForQuestId(questId).some((related) => clicked?.get(related) === 1);
}

function choose(quests: readonly QuestViewData[], count: number): QuestViewData | undefined {
  const shown = getCurrent(quests, count);
  if (!shown || quests.length === 1 || !isWornOut(shown)) return shown;
  takeOut(shown, count);
  return getCurrent(quests, count);
}

function getCurrent(quests: readonly QuestViewData[], count: number): QuestViewData | undefined {
  // Who has got furthest comes first.
  const sorted = [...quests].sort((a, b) => b.status - a.status || a.config.priority - b.config.priority);
  return sorted[getIndex(sorted, count)];
}

function getIndex([first, ...others]: readonly QuestViewData[], count: number): number {
  if (!first) return 0;
  const type = first.config.bucketType;
  let bucket = state.player?.questRotationData?.bucketInfo.get(type);
  if (bucket?.numQuests !== count) bucket = resetBucket(type, 0, count);
  if (first.status === ACTIVE || first.status === COMPLETE) return 0;
  if (bucket.questIndex > others.length) bucket = resetBucket(type, 0, count);
  return bucket.questIndex;
}

function resetBucket(type: string, questIndex: number, numQuests: number): QuestRotationBucketData {
  const resetTs = VexoUtils.getCurrentTimestamp();
  const bucket = { views: 0, clicks: 0, limitsReachedTime: 0, questIndex, numQuests, resetTs };
  state.player?.questRotationData?.bucketInfo.set(type, bucket);
  return bucket;
}

/** A quest that the player has begun gets some hours more. */
function isWornOut({ config, status }: QuestViewData): boolean {
  const bucket = state.player?.questRotationData?.bucketInfo.get(config.bucketType);
  const limits = QuestRuntimes.getRuntime('qr', config.bucketType.toLowerCase());
  if (!bucket || status === COMPLETE || !Array.isArray(limits) || limits.length < 4) return false;
  if (ExperimentController.getChosenVariant('VEXOquestRotation') === 0) return false;
  const [views = 0, clicks = 0, days = 0, hours = 0] = limits.map(VexoUtils.safeInt);
  const now = VexoUtils.getCurrentTimestamp();
  const isOld = bucket.resetTs > 0 && now - bucket.resetTs >= days * VexoUtils.DAY;
  if (bucket.views < views && bucket.clicks < clicks && !isOld) return false;
  if (status !== ACTIVE) return true;
  bucket.limitsReachedTime ||= now;
  return now - bucket.limitsReachedTime >= hours * HOUR;
}

function takeOut(shown: QuestViewData, count: number): void {
  const data = state.player?.questRotationData;
  const { questId, bucketType, crossGame } = shown.config;
  const next = (data?.bucketInfo.get(bucketType)?.questIndex ?? 0) + 1;
  resetBucket(bucketType, next < count ? next : 0, count);
  for (const related of Quests.collectRelated(questId)) data?.nonMergingQuestList.set(related, 1);
  data?.lastQuestClicked.set(questId, 0);
  if (shown.socialQuest) SocialQuests.resetQuestInviteFriend();
  shown.status = FRESH;
  if (crossGame) Quests.updateCrossGameQuestStatus(questId, FRESH);
  else Quests.updateInGameQuestStatus(questId, FRESH);
}

export function incBucketViewCount(bucketType: string): void {
  const bucket = state.player?.questRotationData?.bucketInfo.get(bucketType);
  if (bucket) bucket.views += 1;
}

export function incBucketClickCount(bucketType: string, questId: string): void {
  const data = state.player?.questRotationData;
  const bucket = data?.bucketInfo.get(bucketType);
  if (!data || !bucket) return;
  bucket.clicks += 1;
  data.lastQuestClicked.set(questId, 1);
}
