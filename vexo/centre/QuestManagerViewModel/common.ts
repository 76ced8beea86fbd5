import { type PictureName, url } from '../../../platform/pictures.ts';
import * as QuestIconsLoader from '../../config/QuestIconsLoader.ts';
import type { QuestTypeParams } from '../../records/QuestInitParams.ts';
import { state } from '../../state.ts';
import { dqListEligibleToShowDescToaster } from '../../VexoStrings.ts';
import { getQuestAsset } from '../QuestCenterAssetLoaderModel.ts';
import { gameConfig, getQuestCenterUIData, getVexoCustomisableQCVariant } from './look.ts';

/* What both quest centres show, each in its own look. */

/** The address of a picture that the app is packaged with. */
export function getPackagedImage(name = ''): string | undefined {
  return name ? url(name as PictureName) : undefined;
}

/** The coin that flies to the wallet. */
export function getUserCoinImage(): string | undefined {
  return getVexoCustomisableQCVariant()
    ? getQuestAsset(getQuestCenterUIData().questListUiData?.questListCoinIcon)
    : getPackagedImage(gameConfig?.userCoinImageUrl);
}

export function getBackToPuzzleImage(): string | undefined {
  return getVexoCustomisableQCVariant()
    ? getQuestAsset(getQuestCenterUIData().backToPuzzleData?.backToPuzzleButtonResource)
    : getPackagedImage(gameConfig?.backToPuzzleButtonResource);
}

export function getBackToPuzzleBg(): readonly number[] {
  const look = getVexoCustomisableQCVariant() ? getQuestCenterUIData().backToPuzzleData : gameConfig;
  return look?.backToPuzzleBg ?? [];
}

/** In 1920ths of the screen's height. The game's own word for it goes first. */
export function getAppBarHeight(): number {
  if (!getVexoCustomisableQCVariant()) return 0;
  return state.init.gameSpecificAppBarHeight || (getQuestCenterUIData().appBarUiData?.appBarHeight ?? 0);
}

/** Whether the daily quest's description comes as a toast when the player taps it. */
export function toShowDescriptionAsToastMsg(questType: string): boolean {
  const look = getVexoCustomisableQCVariant() ? getQuestCenterUIData().questListUiData : gameConfig;
  return Boolean(look?.dailyQuestToastEnabled) && dqListEligibleToShowDescToaster.includes(questType);
}

/** Has the icon of a type of quests on the device before one is shown. */
export function loadQuestIcons({ icon, iconV2 }: QuestTypeParams): void {
  const url = (getVexoCustomisableQCVariant() && iconV2) || icon;
  if (url) QuestIconsLoader.downloadIcon(url);
}
