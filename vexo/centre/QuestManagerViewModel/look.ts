import { readAsset } from '../../../platform/assets.ts';
import * as files from '../../../platform/files.ts';
import { reasonOf } from '../../../platform/reasonOf.ts';
import { isMap, parseJson, section } from '../../../platform/record.ts';
import * as QuestFactory from '../../config/QuestFactory/index.ts';
import { type QuestCenterUIData, QuestCenterUIMetaData } from '../../records/QuestCenterUIMetaData.ts';
import { QuestCenterViewConfig } from '../../records/QuestCenterViewConfig.ts';
import { state } from '../../state.ts';
import * as VexoConstants from '../../VexoConstants.ts';
import { pathOf, safeInt, sendTracking } from '../../VexoUtils/index.ts';
import * as QuestCenterAssetLoaderModel from '../QuestCenterAssetLoaderModel.ts';
import { allClosed } from '../QuestCentre.ts';

/* How the quest centre looks: what is built in, or what the servers have sent last. */

const FILE = 'qc_ui_data.json';

/** V1's look. None before it is read. */
export let gameConfig: QuestCenterViewConfig | undefined;
/** V2's, without any variant as long as the servers have sent none. */
export let questCenterUIMetaData: QuestCenterUIMetaData = {
  version: -1,
  assetsUrl: '',
  fileName: '',
  variantUIData: new Map(),
  folder: '',
};

/** 0 is V1, any other number V2. */
export function getVexoCustomisableQCVariant(): number {
  return state.init.vexoCustomisableQCVariant;
}

/** The look that this player gets. Throws when the servers have left out the one for all. */
export function getQuestCenterUIData({ variantUIData } = questCenterUIMetaData): QuestCenterUIData {
  const variant = `qc_${state.init.questAllocation}`;
  const control = variantUIData.get('qc_control');
  if (control) return variantUIData.get(variant) ?? control;
  const known = [...variantUIData.keys()].join();
  throw new Error(`Variant not found in questCenterUIData variant : ${variant} supported vars : ${known}`);
}

export async function loadAndFetchViewConfigs(): Promise<void> {
  if (!getVexoCustomisableQCVariant()) return loadGameConfig();
  questCenterUIMetaData = readSaved();
  await fetchQuestsUIData();
}

async function loadGameConfig(): Promise<void> {
  try {
    const configs = section.read(JSON.parse(`${await readAsset('assets/vexo/questConfig.json')}`));
    gameConfig = QuestCenterViewConfig.read(configs[state.init.gameId]);
  } catch (error) {
    sendTracking('debug', 'loadFailure', reasonOf(error), 'quest_center', 'quest_config_fail', 'view_flutter');
  }
}

/** A damaged file counts as none: another one is on its way. */
function readSaved(): QuestCenterUIMetaData {
  try {
    return QuestCenterUIMetaData.read(parseJson(files.readText(pathOf(FILE))));
  } catch {
    return QuestCenterUIMetaData.empty();
  }
}

function fetchQuestsUIData(): Promise<void> {
  const url = `${VexoConstants.questTextsUrl()}${state.init.gameId}/quests_UI.json`;
  return QuestFactory.downloadJSONTextFile(url, handleFetchQuestsUIData, 'QuestsUIConfig');
}

async function handleFetchQuestsUIData(json: string): Promise<void> {
  const found: unknown = JSON.parse(json);
  QuestFactory.fetchProcessing();
  if (isMap(found) && 'version' in found && isWanted(safeInt(found.version))) {
    await takeOver(QuestCenterUIMetaData.read(found));
  }
}

/** A newer one; and with each build of the app, or while there is nothing to show, whatever the servers have. */
function isWanted(version: number): boolean {
  const isNewBuild = (state.player?.lastUIUpdatedVersion ?? 0) < state.init.build;
  return version > questCenterUIMetaData.version || isNewBuild || !QuestCenterAssetLoaderModel.areQCAssetsAvailable();
}

let isTakingOver = false;

/** Changes to another look once all of it is there and nobody looks. Until then, and when that fails, the former stays. */
async function takeOver(next: QuestCenterUIMetaData): Promise<void> {
  if (isTakingOver) return;
  isTakingOver = true;
  try {
    const folder = await QuestCenterAssetLoaderModel.bringAssets(next);
    if (folder === undefined) return;
    await allClosed();
    questCenterUIMetaData = { ...next, folder };
    if (state.player) state.player.lastUIUpdatedVersion = state.init.build;
    // The next start needs the former pictures unless it finds this.
    await files.write(pathOf(FILE), JSON.stringify(QuestCenterUIMetaData.write(questCenterUIMetaData)));
    await QuestCenterAssetLoaderModel.removeOtherAssets();
  } finally {
    isTakingOver = false;
  }
}
