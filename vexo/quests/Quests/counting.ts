import { after } from '../../../platform/clock.ts';
import * as QuestManagerViewModel from '../../centre/QuestManagerViewModel/index.ts';
import type { QuestConfig } from '../../records/QuestConfig.ts';
import { COMPLETE, FRESH } from '../../records/QuestStatus.ts';
import type { VexoCallbackInfo } from '../../records/VexoCallbackInfo.ts';
import { state } from '../../state.ts';
import * as VexoUtils from '../../VexoUtils/index.ts';
import * as QuestGameProgress from '../QuestGameProgress.ts';
import { getAvailableInGameQuests, getSortedQuestList, isInGameQuestsAvailable } from './availability.ts';
import { getProcessingType, isConfigLoaded } from './configuration.ts';
import { getAvailableCrossGameQuests, updateAllCrossGameQuests } from './crossGame.ts';
import { getTimePassed, getTimes } from './offers.ts';
import { checkMilestonesReached, markInGameChange, newRecord, updateInGameQuestStatus } from './status.ts';
import { updateQuestStatusCounts } from './statusCounts.ts';
import { getQuestTargetForQuestConfig } from './targets.ts';

/** What the game tells beside an action. JSON tells no whole number from others, so whoever reads it says what it is. */
export interface Condition {
  readonly kind: 'int' | 'float' | 'string';
  readonly value: unknown;
}

/** Counts the game's own numbers anew. */
export function updateAllQuests(callback?: VexoCallbackInfo): void {
  if (!state.player || !state.game || !isConfigLoaded()) return;
  getAvailableInGameQuests();
  getAvailableCrossGameQuests();
  updateAllInGameQuests();
  updateAllCrossGameQuests();
  updateQuestStatusCounts();
  QuestManagerViewModel.uiRebuildHandler();
  if (callback) VexoUtils.makeNativeCall(callback);
}

/** What follows the game's own numbers: all that it has ever counted, or what it has counted since the quest began. */
const followers = ['absoluteProgression', 'absoluteProgressionMultiGrant'];
const followersFromBegin = ['absoluteProgressionInTime', 'relativeProgression'];

function updateAllInGameQuests(): void {
  if (!isInGameQuestsAvailable()) return;
  const now = VexoUtils.getCurrentTimestamp();
  for (const record of [...(state.player?.inGameProgress.values() ?? [])]) {
    const quest = state.currentQuests.get(record.questId);
    if (!quest || record.status >= COMPLETE) continue;
    const processing = getProcessingType(quest.questType);
    const isFromBegin = followersFromBegin.includes(processing);
    const target = getQuestTargetForQuestConfig(quest);
    if (target === -1 || !(isFromBegin || followers.includes(processing))) continue;
    // Whoever was too slow waits before it begins again.
    if (processing === 'absoluteProgressionInTime' && getTimePassed(record, now) >= getTimes(quest).limit) continue;
    const counter = QuestGameProgress.getQuestGameProgressByType(quest.questType);
    const progress = isFromBegin ? counter - VexoUtils.safeInt(record.params[0]) : counter;
    if (progress >= target) updateInGameQuestStatus(record.questId, COMPLETE);
    checkMilestonesReached(quest, progress, target, record.status);
  }
}

/** The player has done something that quests may ask for. All that the player sees count it. */
export function incrementActionForQuestType(
  questType: string,
  count: number,
  condition?: Condition,
  callback?: VexoCallbackInfo,
): void {
  if (!questType) return;
  let isRedirected = false;
  for (const { config } of getSortedQuestList()) {
    if (config.questType !== questType) continue;
    countAction(config, count, condition);
    isRedirected ||= getProcessingType(questType) === 'singleActionRedirect';
  }
  // The player is on their way out: what they come back to has changed by then.
  if (isRedirected) after(2000, QuestManagerViewModel.uiRebuildHandler);
  else QuestManagerViewModel.uiRebuildHandler();
  if (callback) VexoUtils.makeNativeCall(callback);
}

function countAction(quest: QuestConfig, count: number, condition: Condition | undefined): void {
  const { questId, questType, params } = quest;
  const processing = getProcessingType(questType);
  const isSingle = processing === 'singleAction' || processing === 'singleActionRedirect';
  const isMeant = processing === 'multiActionConditional' ? isMet(params, condition) : processing === 'multiAction';
  const target = getQuestTargetForQuestConfig(quest);
  if (target === -1 || count < 1 || !(isSingle || isMeant)) return;
  const record = state.player?.inGameProgress.get(questId) ?? newRecord(questId, FRESH);
  const done = VexoUtils.safeInt(record.params[0]) + (isSingle ? 1 : count);
  record.params = [done, ...record.params.slice(1)];
  markInGameChange();
  if (done >= target) updateInGameQuestStatus(questId, COMPLETE);
  checkMilestonesReached(quest, done, target, record.status);
}

const comparisons: ReadonlyMap<string, (a: number, b: number) => boolean> = new Map([
  ['equal', (a, b) => a === b],
  ['greaterThanEqual', (a, b) => a >= b],
  ['lessThanEqual', (a, b) => a <= b],
  ['greaterThan', (a, b) => a > b],
  ['lessThan', (a, b) => a < b],
]);

/** "3:10:greaterThanEqual" asks for three actions with 10 or more. Texts can only be the same. */
function isMet(params: string, condition: Condition | undefined): boolean {
  const [, limit, operator = ''] = params.split(':');
  if (!condition) return false;
  const { kind, value } = condition;
  if (kind === 'string') return operator === 'equal' && value === limit;
  const read = kind === 'int' ? VexoUtils.safeInt : VexoUtils.safeDouble;
  return comparisons.get(operator)?.(read(value), read(limit)) ?? false;
}
