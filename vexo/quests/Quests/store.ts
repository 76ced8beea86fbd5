import { openLink } from '../../../platform/links.ts';
import { game } from '../../client/game.ts';
import * as SingleTapInstallV2 from '../../promotion/SingleTapInstallV2.ts';
import * as SkAdNetwork from '../../promotion/SkAdNetwork.ts';
import { fetchSingleTapMultiSignature } from '../../promotion/singleTapSignatures.ts';
import { state } from '../../state.ts';
import * as VexoUtils from '../../VexoUtils/index.ts';

/** These games are shown: a tap on one may follow, and tells the store more when it is signed. */
export function prepareRedirect(gameIds: readonly number[], source: string): void {
  if (gameIds.length === 0) return;
  SkAdNetwork.fetchMultiAdSignature(gameIds, source);
  fetchSingleTapMultiSignature(gameIds.map(String));
}

/** Sends the player to the game that a quest asks for. */
export function redirectToStore(questId: string): void {
  const quest = state.allQuests.get(questId);
  if (!quest) return;
  const fields = quest.params.split(':');
  const [storeId = '', bundleId = ''] = state.init.clientId === 1 ? fields.slice(3) : [fields[0], fields[0]];
  redirectToNativeStore(quest.gameHosted, storeId, bundleId, 'quest_center');
}

/** Opens a game that is there, and else its page in the phone's store. Where it can, the way there is signed. */
export function redirectToNativeStore(gameId: number, storeId: string, bundleId: string, source: string): void {
  if (!VexoUtils.leadsOn(gameId)) return;
  if (state.installedApps.includes(gameId)) {
    VexoUtils.makePlatformCall('launchAnotherApp', { bundleId });
  } else if (!storeId) {
    VexoUtils.customDebugPrint(`Nobody knows where game ${gameId} is in the store`);
  } else if (state.init.clientId === 1) {
    const isShown = SkAdNetwork.redirectToStore(storeId, source);
    if (!isShown) openLink(`itms-apps://${game.settings.appStoreHost}/app/id${storeId}`);
  } else if (SingleTapInstallV2.shouldUseSingleTapInstallV2(`${gameId}`, source)) {
    SingleTapInstallV2.installUsingSingleTapInstall(`${gameId}`, source);
  } else {
    openLink(`market://details?id=${storeId}`);
  }
}
