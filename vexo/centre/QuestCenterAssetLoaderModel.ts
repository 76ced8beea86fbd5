import { fetchArchive } from '../../platform/downloads.ts';
import * as files from '../../platform/files.ts';
import { getLocalImage } from '../../platform/localImage.ts';
import { uuid } from '../../platform/uuid.ts';
import type { QuestCenterUIMetaData } from '../records/QuestCenterUIMetaData.ts';
import { customDebugPrint } from '../VexoUtils/index.ts';
import * as QuestManagerViewModel from './QuestManagerViewModel/index.ts';

/* The pictures of the quest centre that the servers style. They come in packs, each into a folder of its own. */

const ROOT = 'questCenterUIAssets';

/** What has come and is of no use. It costs players too much to ask for it again in the same run. */
const broken = new Set<string>();

/** Whether there is all that the quest centre can't open without. */
export function areQCAssetsAvailable(): boolean {
  const { gameConfig, questCenterUIMetaData } = QuestManagerViewModel;
  return QuestManagerViewModel.getVexoCustomisableQCVariant() ? isWhole(questCenterUIMetaData) : Boolean(gameConfig);
}

/** A picture's address for the page; nothing when there is none. */
export function getQuestAsset(name = ''): string | undefined {
  return name ? getLocalImage(pathOf(name)) : undefined;
}

/** Whether all of these are there. Empty names stand for none. */
export function areThere(names: Iterable<string>, look = QuestManagerViewModel.questCenterUIMetaData): boolean {
  return [...names].every((name) => !name || files.large.get(pathOf(name, look)));
}

function pathOf(name: string, { folder, fileName } = QuestManagerViewModel.questCenterUIMetaData): string {
  return `/${ROOT}/${folder}/${fileName.replaceAll('.zip', '')}/${name}`;
}

function isWhole(look: QuestCenterUIMetaData): boolean {
  if (!look.variantUIData.has('qc_control')) return false;
  const { appBarUiData: bar, questListUiData: list } = QuestManagerViewModel.getQuestCenterUIData(look);
  if (!bar || !list) return false;
  const { appBarQuestIcon, appBarBackIcon, appBarCoinIcon } = bar;
  const { unclaimedButtonResource, claimedButtonResource, normalButtonResource, questListCoinIcon } = list;
  const buttons = [unclaimedButtonResource, claimedButtonResource, normalButtonResource, questListCoinIcon];
  return areThere([appBarQuestIcon, appBarBackIcon, appBarCoinIcon, ...buttons], look);
}

/** Answers the folder with a look's pictures, which are fetched unless they are there; nothing when they can't be had. */
export async function bringAssets(next: QuestCenterUIMetaData): Promise<string | undefined> {
  const { assetsUrl, folder } = QuestManagerViewModel.questCenterUIMetaData;
  if (next.assetsUrl === assetsUrl && isWhole({ ...next, folder })) return folder;
  if (broken.has(next.assetsUrl)) return undefined;
  // An earlier run may have died over one.
  await removeOtherAssets();
  const fresh = uuid();
  // On a full phone, one that goes with the page is better than none.
  const write = areQCAssetsAvailable() ? files.large.write : files.large.writeForNow;
  try {
    if (!(await fetchArchive(next.assetsUrl, `${ROOT}/${fresh}`, { write }))) return undefined;
    if (isWhole({ ...next, folder: fresh })) return fresh;
    customDebugPrint('The pack of the quest centre lacks pictures');
  } catch (error) {
    customDebugPrint(`The pack of the quest centre is damaged: ${error}`);
  }
  broken.add(next.assetsUrl);
  await removeOtherAssets();
}

/** Keeps only the pictures of the look in use. */
export async function removeOtherAssets(): Promise<void> {
  const { folder } = QuestManagerViewModel.questCenterUIMetaData;
  const others = files.large.list(`/${ROOT}`).filter((name) => name !== folder);
  await Promise.all(others.map((name) => files.large.remove(`/${ROOT}/${name}`)));
}
