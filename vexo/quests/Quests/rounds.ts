import { type Claim, isSameRound, readClaims } from '../../../wire/claims.ts';
import type { QuestConfig } from '../../records/QuestConfig.ts';
import type { QuestProgressData } from '../../records/QuestProgressData.ts';
import { CLAIMED } from '../../records/QuestStatus.ts';
import { state } from '../../state.ts';
import * as VexoUtils from '../../VexoUtils/index.ts';
import * as DailyQuests from '../DailyQuests/index.ts';
import { getProcessingType } from './configuration.ts';
import { getTimePassed, getTimes } from './offers.ts';

/*
 * A quest is paid once in each round. The servers see to it that two devices don't both pay one, and the game, which notes
 * each claim beside its coins, that no device does so twice.
 */

/**
 * How far the player is with a quest in its present round. Some in a time come again after they were claimed: their record
 * stays until the next round's takes its place, as the player's other devices may know it only as unclaimed.
 */
export function getRecord(questId: string): QuestProgressData | undefined {
  const record = state.player?.inGameProgress.get(questId);
  const quest = state.currentQuests.get(questId);
  if (record?.status !== CLAIMED || !quest || getProcessingType(quest.questType) !== 'absoluteProgressionInTime')
    return record;
  const { limit, rest } = getTimes(quest);
  return rest >= 0 && getTimePassed(record, VexoUtils.getCurrentTimestamp()) >= limit + rest ? undefined : record;
}

/** Whether a round that begins now is paid already: since then, the clock was wrong for a while. */
export function isPaid(quest: QuestConfig, now: number): boolean {
  const { limit: length } = getTimes(quest);
  const claims = readClaims(state.init.claims).filter((claim) => claim.quest === quest.questId);
  return claims.some((claim) => isSameRound({ ...claim, length }, now));
}

/** Whether a time that has begun then follows another. A beginning that lies ahead was noted by a clock that was wrong. */
export function isNextTime(begin: number, before: number, length: number): boolean {
  const now = VexoUtils.getCurrentTimestamp();
  return Math.abs(begin - before) >= length && Math.abs(now - begin) < Math.abs(now - before);
}

/** The round that a claim is for. */
export function getRound(quest: QuestConfig): Pick<Claim, 'round' | 'length'> {
  const record = state.player?.inGameProgress.get(quest.questId);
  if (quest.crossGame) return { round: 0, length: 0 };
  if (quest.dailyQuest && record) return { round: getDay(record), length: 1 };
  const { limit, rest } = getTimes(quest);
  const isRepeated = getProcessingType(quest.questType) === 'absoluteProgressionInTime' && rest >= 0;
  return isRepeated ? { round: VexoUtils.safeInt(record?.params[1]), length: limit } : { round: 0, length: 1 };
}

/** Of a daily quest, the day to which its record belongs. Older games have noted only the moment. */
export function getDay({ params }: QuestProgressData): number {
  return VexoUtils.safeInt(params[3]) || VexoUtils.getDayKey(VexoUtils.safeInt(params[1]));
}

/** What the game has paid is claimed, though it may have died before that was written here. */
export function takeClaims(): void {
  const { init, player } = state;
  const now = VexoUtils.getCurrentTimestamp();
  for (const { quest: questId, round, length } of readClaims(init.claims)) {
    const progress = length > 0 ? player?.inGameProgress : player?.crossGameProgress;
    const isInTime = length > 1;
    // Where a record holds its round, and what a new one is like.
    const [place, fresh] = isInTime ? [1, [0, round, 0]] : [3, [0, now, 0, round]];
    const record = progress?.get(questId);
    const known = VexoUtils.safeInt(record?.params[place]);
    // Whichever clock was wrong, what has been won since stays won.
    const isNext = known - round >= length || isNextTime(known, round, length);
    const isOver = isInTime ? isNext : round > 0 && round !== DailyQuests.getQuestDay(now);
    if (isOver) continue;
    progress?.set(questId, { questId, status: CLAIMED, params: record && known >= round ? record.params : fresh });
  }
}
