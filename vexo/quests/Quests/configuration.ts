import { isMap } from '../../../platform/record.ts';
import { QuestConfig } from '../../records/QuestConfig.ts';
import { ACTIVE, COMPLETE, FRESH, SETTLED } from '../../records/QuestStatus.ts';
import { state } from '../../state.ts';
import * as VexoUtils from '../../VexoUtils/index.ts';
import { updateCrossGameQuestStatus } from './crossGame.ts';
import { arePayerBucketsKnown, createNonPayerToPayerBucketMap } from './payers.ts';
import { makeRelatedQuests } from './related.ts';

let isLoadCompleteNotified = false;

export function isConfigLoaded(): boolean {
  return state.currentQuests.size > 0 && state.allQuests.size > 0 && arePayerBucketsKnown();
}

/** The way in which the servers want a type of quests to be counted. */
export function getProcessingType(questType: string): string {
  return state.init.questTypeParams.get(questType)?.processingType ?? '';
}

/** Some quests are for certain countries and phones, or ask for something that older builds don't have. */
export function isMeantForDevice({ countries, clients, frequency }: QuestConfig): boolean {
  const { country, clientId, build } = state.init;
  const isHere = countries.length === 0 || countries.some((one) => one.toLowerCase() === country);
  return isHere && clients.includes(clientId) && build >= frequency;
}

export function isQuestShownInGame({ gamesShown }: QuestConfig): boolean {
  return gamesShown.includes(state.init.gameId);
}

/** The types of quests that lead the player to another place. */
export function getRedirectionQuestTypes(): string[] {
  const types = [...state.init.questTypeParams].flatMap(([questType, { redirect }]) => (redirect ? [questType] : []));
  return [...types, 'installGame'];
}

/** Takes quests by id, as JSON. Throws when it is none. */
export function loadQuestConfig(json: string, isAll = false): void {
  const quests = readQuests(json, isAll);
  if (quests.size > 0) {
    if (isAll) {
      state.allQuests = quests;
      makeRelatedQuests();
    } else {
      state.currentQuests = quests;
    }
  }
  processQuestsLoadComplete();
}

/** Types that the servers give longer names, which say nothing here. */
const families = ['installAction', 'installAnd', 'installTime'];

/** A quest that can't be read costs no other. */
function readQuests(json: string, isAll: boolean): Map<string, QuestConfig> {
  const found: unknown = JSON.parse(json);
  if (!isMap(found)) throw new TypeError('No quests');
  const quests = new Map<string, QuestConfig>();
  for (const [questId, value] of Object.entries(found)) {
    try {
      const quest = { ...QuestConfig.read(value), questId };
      if (quest.crossGame)
        quest.questType = families.find((name) => quest.questType.startsWith(name)) ?? quest.questType;
      if (isAll || quest.enabled === 1) quests.set(questId, quest);
    } catch (error) {
      VexoUtils.customDebugPrint(`Quest ${questId}: ${error}`);
    }
  }
  return quests;
}

export function onDownloadAllQuestConfig(json: string): void {
  loadQuestConfig(json, true);
}

export function onDownloadCurrentQuestConfig(json: string): void {
  loadQuestConfig(json);
  if (state.player) state.player.questCenterSeen = true;
  createNonPayerToPayerBucketMap();
}

let sorted: { of: unknown; quests: readonly QuestConfig[] } | undefined;

/** The player's quests in the order in which they are offered. */
export function getSortedConfigs(): readonly QuestConfig[] {
  if (sorted?.of !== state.currentQuests) {
    sorted = { of: state.currentQuests, quests: [...state.currentQuests.values()].sort(byPlace) };
  }
  return sorted.quests;
}

export function byPlace(a: QuestConfig, b: QuestConfig): number {
  return a.bucketPosition - b.bucketPosition || a.bucketId - b.bucketId || a.priority - b.priority;
}

/** Coins for a dollar. */
export function getDollarValue(): number {
  return state.game?.dollarOverride || (state.player?.dollarValue ?? 0);
}

export function updateDollarValue(coins: number): void {
  if (state.player) state.player.dollarValue = coins;
}

export function processQuestsLoadComplete(): void {
  if (isConfigLoaded() && state.game && state.player) processBuildUpdateQuests();
}

/** Tells the game once that there are quests. */
export function processQuestsReadiness(): void {
  const { player, game, isProcessingLoaded } = state;
  if (isLoadCompleteNotified || !isConfigLoaded() || !isProcessingLoaded || !game || !player) return;
  if (getDollarValue() <= 0 || !player.lastInGameFetch || !player.lastCrossGameFetch) return;
  isLoadCompleteNotified = true;
  VexoUtils.callGame('loadComplete');
}

/** No game has this number: to install it is to update the one that runs. */
const BUILD_UPDATE_GAME = 0;

export function processBuildUpdateQuests(): void {
  const { player, game, init } = state;
  if (!player || !game || !isConfigLoaded()) return;
  for (const quest of getSortedConfigs()) {
    const isUpdate = quest.crossGame && quest.questType === 'installGame' && quest.gameHosted === BUILD_UPDATE_GAME;
    if (!isUpdate || quest.gamesShown[0] !== init.gameId || !quest.clients.includes(init.clientId)) continue;
    const build = quest.params.split(':')[6];
    if (build === undefined || init.build < VexoUtils.safeInt(build)) continue;
    const status = player.crossGameProgress.get(quest.questId)?.status ?? FRESH;
    if (status === FRESH) updateCrossGameQuestStatus(quest.questId, SETTLED);
    if (status === ACTIVE) updateCrossGameQuestStatus(quest.questId, COMPLETE);
  }
}
