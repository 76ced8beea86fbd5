// Not built yet.

import type { QuestViewData } from '../../records/QuestViewData.ts';

export function getAvailableCrossGameQuests(): QuestViewData[] {
  return [];
}
/** By bucket, how many can be claimed. */
export function getCrossGameCompletes(): ReadonlyMap<number, number> {
  return new Map();
}
export function updateAllCrossGameQuests(): void {}
export function updateCrossGameQuestStatus(_questId: string, _status: number): void {}
/** A tap on a quest; true when it has paid. */
export function handleCrossGameQuestAction(_shown: QuestViewData): boolean {
  return false;
}

/** Takes the servers' copy, as JSON. */
export function mergeCrossGameProgress(_json: string): void {}
export function postGetCrossGameProgress(): void {}
export function allowCrossGameCalls(): boolean {
  return false;
}
export function getOptimizedAdvertiserId(): string {
  return '';
}
/** Forgets what belongs to an advertiser's id that is none. */
export function checkSharedAdvertiserId(): void {}
/** Asks the app for what the maker's other games on this device tell. */
export async function getSharedDataFromNative(): Promise<void> {}
export function shareDataBetweenGames(): void {}
export function processSharedData(_text: string): void {}
/** Tells the game which of the maker's games are still to be installed. */
export function updateInstallEligibleGames(): void {}

/** Tells the attribution service that a game was shown. */
export function trackAdjustForXpromo(_gameId: number, _tracker: string, _campaign: string, _label?: string): void {}
export function trackIDFV(): void {}
