import { isMap, type Section } from '../../platform/record.ts';
import { state } from '../state.ts';
import * as VexoUtils from '../VexoUtils/index.ts';
import * as DailyQuestOverrides from './DailyQuestOverrides.ts';
import * as Quests from './Quests/index.ts';

/* What the game itself counts, and how it wants its quests to be: it tells so with most messages. */

/** By the key under which the game reports them. */
const counters = new Map<string, number>();
const unlockStates = new Map<string, boolean>();
const descriptions = new Map<string, string>();
const rewards = new Map<string, number>();

/** A new day has begun, and the game may still tell what it counted yesterday. */
let isLocked = false;

/** Takes the four maps of a message: "gameProgress", "questUnlockState", "questDescOverrides", "questRewardOverrides". */
export function initialize(message: Section): void {
  if (isLocked) return;
  take(message.gameProgress, counters, (value) => (Number.isSafeInteger(value) ? Number(value) : undefined));
  take(message.questUnlockState, unlockStates, (value) => (typeof value === 'boolean' ? value : undefined));
  take(message.questDescOverrides, descriptions, (value) => (typeof value === 'string' ? value : undefined));
  take(message.questRewardOverrides, rewards, VexoUtils.safeInt);
}

/** What a message doesn't mention stays. */
function take<T>(told: unknown, into: Map<string, T>, read: (value: unknown) => T | undefined): void {
  if (!isMap(told)) return;
  for (const [key, value] of Object.entries(told)) {
    const known = read(value);
    if (known !== undefined) into.set(key, known);
  }
}

/** A type that counts under several keys names the one that is meant. */
export function getQuestGameProgressByType(questType: string, questProgressKey = ''): number {
  const params = state.init.questTypeParams.get(questType);
  if (!params) return 0;
  const key = questProgressKey || params.progressKey;
  if (!key) return missing('quest_progress_key_undefined', questType);
  return counters.get(key) ?? missing('quest_progress_key_unavailable', questType);
}

function missing(what: string, detail: string): number {
  Quests.trackProcessingFailure(what, detail);
  return 0;
}

export function isQuestTypeUnlocked(questType: string): boolean {
  return unlockStates.get(questType) ?? true;
}

export function getClientOverriddenDesc(questType: string): string {
  return descriptions.get(questType) ?? '';
}

/** In coins; -1 when the game leaves it to the quest. */
export function getClientOverridenReward(questType: string): number {
  return rewards.get(questType) ?? -1;
}

/** A new day: all that daily quests count is 0, until the game says that it counts anew. */
export function resetDailyQuestLocalProgress(): void {
  for (const [questType, { processingType }] of state.init.questTypeParams) {
    for (const key of getListOfProgressKeysForQuestType(questType, processingType)) {
      if (counters.has(key)) counters.set(key, 0);
    }
  }
  DailyQuestOverrides.resetDailyQuestOverridesQuestProgress();
  isLocked = true;
}

export function acknowledgeProgressReset(): void {
  isLocked = false;
}

function getListOfProgressKeysForQuestType(questType: string, processingType: string): string[] {
  if (processingType === 'dailyQuest') return [state.init.questTypeParams.get(questType)?.progressKey ?? ''];
  if (processingType !== 'dailyQuestVarKey') return [];
  return [...state.currentQuests.values()].flatMap((quest) =>
    quest.questType === questType && quest.params ? [quest.params] : [],
  );
}
