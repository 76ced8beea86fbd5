// Not built yet.

import type { Section } from '../../../platform/record.ts';
import type { QuestConfig } from '../../records/QuestConfig.ts';
import type { QuestViewData } from '../../records/QuestViewData.ts';
import type { VexoCallbackInfo } from '../../records/VexoCallbackInfo.ts';

// Start and files.

export function initialize(): void {}
/** Takes the saved file, or nothing for a new player. */
export function loadPlayerData(_saved: Section, _isNew: boolean): void {}
export function savePlayerData(): void {}
export function resetQuestData(_request: Section): void {}

// Configuration.

/** Takes quests by id, as JSON. Throws when it is none. */
export function loadQuestConfig(_json: string, _isAll = false): void {}
export function onDownloadCurrentQuestConfig(_json: string): void {}
export function onDownloadAllQuestConfig(_json: string): void {}
export function createNonPayerToPayerBucketMap(): void {}
export function isConfigLoaded(): boolean {
  return false;
}

// What the sync brings, and what it sets off.

export function processQuestsLoadComplete(): void {}
export function processQuestsReadiness(): void {}
export function processBuildUpdateQuests(): void {}
export function tryResetFeaturesDailyData(): void {}
export function updateDollarValue(_coins: number): void {}
/** Takes the servers' copy, as JSON. */
export function mergeInGameProgress(_json: string): void {}
export function postGetInGameProgress(): void {}

// What the game tells and asks.

export function updateAllQuests(_callback?: VexoCallbackInfo): void {}
export function incrementActionForQuestType(
  _questType: string,
  _count: number,
  _value?: unknown,
  _callback?: VexoCallbackInfo,
): void {}
export function updateQuestStatusCounts(): void {}
export function updateDailyQuestsNotif(): void {}
export function updateRelatedQuestsStatus(_questIds: string[], _status: number): void {}
export function sendDailyQuestsTargetTracking(): void {}
export function getCondensedQuestsViewData(_callback: VexoCallbackInfo): void {}
export function claimListOfQuests(_questIds: Set<string>, _callback?: VexoCallbackInfo): void {}
export function trackQuestViews(): void {}
export function handleQuestsViewAction(_questIds: Set<string>, _source: string): void {}
export function handleQuestClickAction(_questId: string): void {}

// What the quest centre shows.

/** Makes records, completes quests and more: read it once, and don't keep it. */
export function getSortedQuestList(): QuestViewData[] {
  return [];
}
export function getDollarValue(): number {
  return 0;
}
export function getCoinReward(_quest: QuestConfig): number {
  return 0;
}
export function getQuestIcon(_quest: QuestConfig): string {
  return '';
}
export function getAppropriateDescription(quest: QuestConfig): string {
  return quest.description;
}
export function getTrackingString(_questId: string, _shown?: QuestViewData): string {
  return '';
}
export function getRedirectionQuestTypes(): string[] {
  return [];
}
/** A tap on a quest; true when it has paid. */
export function handleAllQuestAction(_shown: QuestViewData): boolean {
  return false;
}
export function handleQuestCenterExit(): void {}
