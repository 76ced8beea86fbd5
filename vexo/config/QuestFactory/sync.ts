import { breathe } from '../../../platform/stillness.ts';
import * as QuestCenterAssetLoaderModel from '../../centre/QuestCenterAssetLoaderModel.ts';
import * as QuestManagerViewModel from '../../centre/QuestManagerViewModel/index.ts';
import * as LinguisticQuests from '../../quests/LinguisticQuests.ts';
import * as Quests from '../../quests/Quests/index.ts';
import type { QuestGeneralData } from '../../records/QuestGeneralData.ts';
import { state } from '../../state.ts';
import * as VexoConstants from '../../VexoConstants.ts';
import { getCurrentTimestamp } from '../../VexoUtils/index.ts';
import * as QuestRuntimes from '../QuestRuntimes.ts';
import { downloadJSONTextFile } from './downloads.ts';
import { updateInstalledAppsList } from './friends.ts';
import { fetchProcessing } from './processing.ts';
import { checkDollarValue, getCrossGameProgress, getInGameProgress } from './progress.ts';
import { checkQuestsVersion } from './quests.ts';

let isSharedDataAsked = false;
let isCrossGameAsked = false;
let lastConfigFetch = 0;

/** Fetches what is due, one thing after the other: the game does its own syncs in the same moment. */
export async function syncWithServer(): Promise<void> {
  const { init } = state;
  for (const part of [fetchValues, syncProgress, fetchMissing]) {
    await breathe();
    if (state.player && init === state.init) part(state.player);
  }
}

function fetchValues(player: QuestGeneralData): void {
  if (isDue(player, 'lastDollarFetch', VexoConstants.dollarSyncInterval())) checkDollarValue();
  if (isDue(player, 'lastRuntimeFetch', VexoConstants.runtimeFetchInterval())) fetchRuntimes();
}

/** Progress is worth nothing without the quests that it belongs to. */
function syncProgress(player: QuestGeneralData): void {
  if (!Quests.isConfigLoaded()) return;
  if (isDue(player, 'lastInGameFetch', VexoConstants.inGameSyncInterval())) getInGameProgress();
  syncCrossGame(player);
  askForSharedData();
  Quests.tryResetFeaturesDailyData();
  Quests.processQuestsReadiness();
}

type Moment = 'lastDollarFetch' | 'lastRuntimeFetch' | 'lastInGameFetch' | 'lastCrossGameFetch';

/** A request counts as soon as it leaves: a lost one comes again after its time. */
function isDue(player: QuestGeneralData, last: Moment, seconds: number): boolean {
  if (!hasPassed(player[last], seconds)) return false;
  player[last] = getCurrentTimestamp();
  return true;
}

/** A moment that lies ahead was noted by a clock that was wrong. */
function hasPassed(since: number, seconds: number): boolean {
  return Math.abs(getCurrentTimestamp() - since) >= seconds;
}

function fetchRuntimes(): void {
  const handle = (json: string) => QuestRuntimes.handleFetch(JSON.parse(json));
  downloadJSONTextFile(VexoConstants.vexoRuntimesUrl(), handle, 'Runtimes');
}

/** Quests of other games show only once the servers have answered, so they are asked until they do. */
function syncCrossGame(player: QuestGeneralData): void {
  const isTime = isDue(player, 'lastCrossGameFetch', VexoConstants.crossGameSyncInterval());
  if (!isTime && state.crossGameProgressFetched) return;
  if (isTime || !isCrossGameAsked) updateInstalledAppsList();
  isCrossGameAsked = true;
  player.lastCrossGameFetch = getCurrentTimestamp();
  getCrossGameProgress();
}

/** Once in a run. */
export function askForSharedData(): void {
  if (isSharedDataAsked) return;
  isSharedDataAsked = true;
  Quests.getSharedDataFromNative();
}

/** Everything has just been asked for. */
export function noteConfigFetch(): void {
  lastConfigFetch = getCurrentTimestamp();
}

function fetchMissing(): void {
  if (!hasPassed(lastConfigFetch, VexoConstants.CONFIGS_FETCH_INTERVAL)) return;
  noteConfigFetch();
  if (!Quests.isConfigLoaded()) checkQuestsVersion();
  if (Quests.getDollarValue() <= 0) checkDollarValue();
  if (!state.isProcessingLoaded) fetchProcessing();
  if (!QuestCenterAssetLoaderModel.areQCAssetsAvailable()) QuestManagerViewModel.loadAndFetchViewConfigs();
  if (!LinguisticQuests.isLinguisticConfigReady()) LinguisticQuests.loadAndFetchQuestConfigs();
}
