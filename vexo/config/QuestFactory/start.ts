import { every } from '../../../platform/clock.ts';
import * as files from '../../../platform/files.ts';
import { isMap, parseJson } from '../../../platform/record.ts';
import * as QuestManagerViewModel from '../../centre/QuestManagerViewModel/index.ts';
import * as LinguisticQuests from '../../quests/LinguisticQuests.ts';
import * as Quests from '../../quests/Quests/index.ts';
import { QuestInitParams } from '../../records/QuestInitParams.ts';
import { state } from '../../state.ts';
import * as VexoStrings from '../../VexoStrings.ts';
import { callGame, pathOf, showNativeToast } from '../../VexoUtils/index.ts';
import { loadBots, updateFriendsData, updateInstalledAppsList } from './friends.ts';
import { fetchProcessing, loadProcessing } from './processing.ts';
import { checkQuestsVersion, loadQuests } from './quests.ts';
import { trackFailure } from './saved.ts';
import { askForSharedData, noteConfigFetch, syncWithServer } from './sync.ts';

/** In milliseconds. */
const TICK = 10_000;

let stopSync = () => {};

/** Takes what the game says of itself; throws when something of it can't be read. */
export function initialize(init: unknown): void {
  stopSync();
  state.init = QuestInitParams.read(init);
  const { baseFile, gameId, clientId, refId, language } = state.init;
  VexoStrings.initialize(language);
  Quests.initialize();
  LinguisticQuests.initialize();
  if (!baseFile || gameId === -1 || clientId === -1 || !refId) {
    showNativeToast('quest_center', VexoStrings.stringInstance.somethingWrong);
    return;
  }
  // The game hears that all is well before quests have something to say.
  queueMicrotask(load);
  stopSync = every(TICK, syncWithServer);
  callGame('initAcknowledge', { initComplete: 1 });
}

/** The player is another one now, or begins anew: what is on its way for the old one is passed over. */
export function reset(): void {
  stopSync();
  state.init = { ...state.init };
}

async function load(): Promise<void> {
  try {
    loadPlayer();
    QuestManagerViewModel.loadAndFetchViewConfigs();
    loadQuests();
    loadProcessing();
    fetchProcessing();
    checkQuestsVersion();
    updateInstalledAppsList();
    if (Quests.isConfigLoaded()) {
      askForSharedData();
      Quests.tryResetFeaturesDailyData();
    }
    updateFriendsData();
    await loadBots();
    await LinguisticQuests.loadAndFetchQuestConfigs();
    noteConfigFetch();
    Quests.processQuestsLoadComplete();
    Quests.processQuestsReadiness();
    Quests.updateAllQuests();
    for (const params of state.init.questTypeParams.values()) QuestManagerViewModel.loadQuestIcons(params);
  } catch (error) {
    trackFailure('unknown_fail', error);
  }
}

/** Where nothing is saved, or nothing that makes sense, the player is a new one. What is damaged is kept aside. */
function loadPlayer(): void {
  const path = pathOf(state.init.baseFile);
  const json = files.readText(path);
  const saved = parseJson(json);
  const isReadable = isMap(saved);
  if (json && !isReadable) trackFailure('base_player_fail', new SyntaxError());
  const isWhole = Quests.loadPlayerData(isReadable ? saved : {}, !isReadable);
  if (json && !(isReadable && isWhole)) files.setAside(path, json);
}
