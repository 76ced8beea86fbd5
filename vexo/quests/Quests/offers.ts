import type { QuestConfig } from '../../records/QuestConfig.ts';
import type { QuestProgressData } from '../../records/QuestProgressData.ts';
import { ACTIVE, COMPLETE } from '../../records/QuestStatus.ts';
import type { QuestViewData } from '../../records/QuestViewData.ts';
import { state } from '../../state.ts';
import { safeInt } from '../../VexoUtils/index.ts';
import * as DailyQuests from '../DailyQuests/index.ts';
import * as QuestGameProgress from '../QuestGameProgress.ts';
import { getRecord, isPaid } from './rounds.ts';
import { markInGameChange, updateInGameQuestStatus } from './status.ts';
import { getQuestTargetForQuestConfig } from './targets.ts';
import { getTrackingString, trackQuest } from './tracking.ts';

/** A quest that could be offered. */
export interface Candidate {
  readonly quest: QuestConfig;
  readonly target: number;
  readonly record: QuestProgressData | undefined;
  /** The one that stands first in its bucket so far. */
  readonly rival: QuestViewData | undefined;
  readonly now: number;
}

export interface Offer {
  readonly progress: number;
  readonly target: number;
  /** What is kept of it. */
  readonly params: unknown[];
  /** In seconds. */
  readonly timeLimit?: number;
  /** It takes its rival's place, or gets none, instead of waiting behind it. */
  readonly place?: 'first' | 'none';
  /** Whether one for those who pay may take its place: mostly, while the player has done nothing for it. */
  readonly isReplaceable?: boolean;
}

/** For each way of counting, how a quest stands; nothing while it isn't to be seen. */
export const offers = new Map<string, (candidate: Candidate) => Offer | undefined>([
  ['dailyQuest', (candidate) => DailyQuests.offer(candidate)],
  ['dailyQuestVarKey', (candidate) => DailyQuests.offer(candidate)],
  ['absoluteProgression', offerNearest],
  ['absoluteProgressionMultiGrant', offerMultiGrant],
  ['absoluteProgressionInTime', offerInTime],
  ['relativeProgression', offerRelative],
  ['pureSurfacing', () => ({ progress: 0, target: 0, params: [], isReplaceable: true })],
  ['singleAction', offerAction],
  ['singleActionRedirect', offerAction],
  ['multiAction', (candidate) => offerActions(candidate, 0)],
  ['multiActionConditional', (candidate) => offerActions(candidate, getCounter(candidate.quest))],
  ['consecutiveDays', offerDays],
]);

function getCounter({ questType }: QuestConfig): number {
  return QuestGameProgress.getQuestGameProgressByType(questType);
}

/** The player does it, or can claim it. */
function isOpen(record: QuestProgressData | undefined): boolean {
  return record?.status === ACTIVE || record?.status === COMPLETE;
}

/** Of quests that count the same, the next to be reached stands in their bucket. */
function isNearer(target: number, rival: QuestViewData | undefined): boolean {
  return !rival || target < getQuestTargetForQuestConfig(rival.config);
}

function offerNearest({ quest, target, record, rival }: Candidate): Offer | undefined {
  const counter = getCounter(quest);
  if ((counter >= target && !isOpen(record)) || !isNearer(target, rival)) return;
  return { progress: counter, target, params: [counter], isReplaceable: !record, place: 'first' };
}

function offerMultiGrant({ quest, target, record, rival }: Candidate): Offer | undefined {
  const counter = getCounter(quest);
  if ((counter > target && !record) || !isNearer(target, rival)) return;
  return { progress: counter, target, params: [counter], place: 'first' };
}

/** Kept is what the game had counted at the beginning. */
function offerRelative({ quest, target, record }: Candidate): Offer {
  const counter = getCounter(quest);
  const begin = record ? safeInt(record.params[0]) : counter;
  return { progress: counter - begin, target, params: [begin], isReplaceable: counter === begin };
}

function offerAction({ record }: Candidate): Offer {
  return { progress: 0, target: 0, params: [], isReplaceable: !record || record.status < COMPLETE };
}

function offerActions({ quest, target, record }: Candidate, begin: number): Offer {
  const done = record?.params.length ? safeInt(record.params[0]) : begin;
  if (done >= target) updateInGameQuestStatus(quest.questId, COMPLETE);
  return { progress: done, target, params: [done], isReplaceable: done === 0 };
}

/** Coming back so many days in a row. The third value kept is the day on which that is done. */
function offerDays({ quest, target, record, rival }: Candidate): Offer | undefined {
  if (!isNearer(target, rival)) return;
  const days = state.game?.consecutiveLogins ?? 0;
  const fresh = [days, 0, target + days - 1];
  if (record && record.status < COMPLETE) countDays(quest, record, days, fresh);
  const params = record ? record.params : fresh;
  const progress = target + safeInt(params[0]) - safeInt(params[2]);
  return { progress, target, params, isReplaceable: !record, place: 'first' };
}

function countDays({ questId }: QuestConfig, record: QuestProgressData, days: number, fresh: unknown[]): void {
  if (record.params.length < 3) record.params = fresh;
  const [last, end] = [safeInt(record.params[0]), safeInt(record.params[2])];
  if (days === last) return;
  if (days < last) {
    trackQuest('dialog', questId, 'failed', getTrackingString(questId));
    trackQuest('dialog', questId, 'start', getTrackingString(questId));
    record.params = fresh;
  } else {
    record.params = [days, 0, end];
    if (days >= end) updateInGameQuestStatus(questId, COMPLETE);
  }
  markInGameChange();
}

/** Reaching so much within hours. Kept are what the game had counted at the beginning, when that was, and the target. */
function offerInTime(candidate: Candidate): Offer | undefined {
  const { quest, record, rival, now } = candidate;
  const isRivalBegun = rival && getRecord(rival.config.questId);
  if (record ? !isOpen(record) : isRivalBegun || !isNearer(candidate.target, rival) || isPaid(quest, now)) return;
  const counter = getCounter(quest);
  if (record?.status === ACTIVE && !isInTime(quest, record, counter, now)) return;
  const params = record?.params ?? [counter, now, candidate.target];
  const progress = counter - safeInt(params[0]);
  const target = safeInt(params[2]);
  return { progress, target, params, timeLimit: getTimes(quest).limit, isReplaceable: progress === 0, place: 'first' };
}

/** In seconds: for the quest, before it comes again when it has failed, and from its beginning when it was claimed. */
export function getTimes({ params }: QuestConfig): { limit: number; pause: number; rest: number } {
  const [, limit = 0, pause = 0, rest = -1] = params.split(':').map((hours) => safeInt(hours) * 3600);
  return { limit, pause, rest };
}

/** In seconds since a quest in a time was begun. A beginning that lies ahead was noted by a clock that was wrong. */
export function getTimePassed({ params }: QuestProgressData, now: number): number {
  return Math.abs(now - safeInt(params[1]));
}

/** Whoever was too slow begins again, now or after a pause. */
function isInTime(quest: QuestConfig, record: QuestProgressData, counter: number, now: number): boolean {
  const { limit, pause } = getTimes(quest);
  const passed = getTimePassed(record, now);
  if (passed < limit) return true;
  if ((pause > 0 && passed < limit + pause) || isPaid(quest, now)) return false;
  const { questId } = quest;
  const done = counter - safeInt(record.params[0]);
  trackQuest('dialog', questId, 'failed', `${done}_${getTrackingString(questId)}`);
  trackQuest('dialog', questId, 'start', `0_${getTrackingString(questId)}`);
  record.params = [];
  const target = getQuestTargetForQuestConfig(quest);
  record.params = [counter, now, target];
  markInGameChange();
  if (target === -1) return false;
  // Nobody looked while there was time.
  if (pause <= 0 && done >= target) updateInGameQuestStatus(questId, COMPLETE);
  return true;
}
