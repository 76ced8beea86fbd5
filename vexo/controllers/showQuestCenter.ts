import { reasonOf } from '../../platform/reasonOf.ts';
import type { Section } from '../../platform/record.ts';
import * as QuestCenterAssetLoaderModel from '../centre/QuestCenterAssetLoaderModel.ts';
import { client } from '../client/ClientHandler.ts';
import * as GameState from '../client/GameState.ts';
import * as QuestGameProgress from '../quests/QuestGameProgress.ts';
import * as Quests from '../quests/Quests/index.ts';
import { state } from '../state.ts';
import * as VexoStrings from '../VexoStrings.ts';
import * as VexoUtils from '../VexoUtils/index.ts';

/** What the quest centre needs, with what the game hears where it is missing. The first that is missing counts. */
const conditions: [reason: string, isMet: () => boolean][] = [
  ['config_not_loaded', () => Quests.isConfigLoaded()],
  ['player_not_loaded', () => state.player !== undefined],
  ['no_quests', () => Quests.getSortedQuestList().length > 0],
  ['no_dollar', () => Quests.getDollarValue() > 0],
  ['processing_type_not_loaded', () => state.isProcessingLoaded],
  ['qc_ui_not_ready', () => QuestCenterAssetLoaderModel.areQCAssetsAvailable()],
];

/** Once the package has started. */
export const isReady = () => conditions.every(([, isMet]) => isMet());

/** Opens the quest centre, or says that it will be ready soon. The game hears of it either way. */
export async function showQuestCenter(message: Section, isInitialized: boolean): Promise<void> {
  const reason = isInitialized ? await open(message) : 'not_initialized';
  if (reason) {
    track('not_ready', reason);
    VexoUtils.showNativeToast('quest_center', VexoStrings.stringInstance.readySoonQc);
    VexoUtils.answer(message.failureAction, 'failureAcknowledge', { reason });
    return;
  }
  VexoUtils.answer(message.successAction, 'successAcknowledge', { scaffold: client.getScaffold('quest_center') });
  Quests.trackQuestViews();
  Quests.updateQuestStatusCounts();
  track('ready');
}

/** Tells why it can't. */
async function open(message: Section): Promise<string | undefined> {
  try {
    const missing = conditions.find(([, isMet]) => !isMet());
    if (missing) return missing[0];
    VexoStrings.initialize(state.init.language);
    GameState.initialize(message.gameState);
    QuestGameProgress.initialize(message);
    await client.viewApp('quest_center');
  } catch (error) {
    return reasonOf(error);
  }
}

function track(genus: string, species?: string): void {
  VexoUtils.sendTracking('Xpromo', 'quest_center', '', 'quest_center', 'view_flutter', genus, species);
}
