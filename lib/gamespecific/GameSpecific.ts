import * as GameController from '../controller/GameController/index.ts';
import * as NativeController from '../controller/NativeController.ts';
import * as NotifPermission from '../coreQV/notifs/NotifPermission.ts';
import * as ExperimentManager from '../coreQV/supplemental/ExperimentManager.ts';
import * as GameEconomy from '../coreQV/supplemental/gamemodel/GameEconomy/index.ts';
import * as GameSync from '../coreQV/supplemental/gamemodel/GameSync/index.ts';
import * as QVDownloadManager from '../coreQV/supplemental/QVDownloadManager.ts';
import * as QVServerTime from '../coreQV/supplemental/QVServerTime.ts';
import * as Settings from '../coreQV/supplemental/Settings.ts';
import * as QVRuntime from '../coreQV/supplemental/standalone/QVRuntime.ts';
import * as QVUpdateInfra from '../coreQV/supplemental/standalone/QVUpdateInfra.ts';
import * as User from '../coreQV/supplemental/standalone/User/index.ts';
import * as Util from '../coreQV/supplemental/Util/index.ts';
import * as GameUtil from '../GameUtil/index.ts';
import * as steps from '../steps.ts';
import * as TrackUtil from '../TrackUtil/index.ts';
import * as VexoFeatures from '../VexoFeatures.ts';
import * as EconomySpecific from './EconomySpecific.ts';
import { getDownloadManagerConfig } from './GameDownloadManager.ts';
import { getGameSyncConfig } from './GameSyncConfig.ts';

/** Starts the core services as this game needs them. Afterwards `continueWithGame` is called, once no update is due. */
export async function init(continueWithGame: () => void): Promise<void> {
  const workerURL = `${Settings.get().restUrl}/game/rest`;
  await steps.runInTurn(
    () => GameEconomy.init(EconomySpecific.getEconomyConfig()),
    () => GameSync.init(getGameSyncConfig(workerURL)),
    () =>
      ExperimentManager.init({
        workerURL,
        syncInterval: 60,
        hardCodedExpFilePath: 'assets/configs/hardCodedExp.json',
      }),
    () => QVRuntime.init({ shouldEnableClientLevelRuntimes: true }),
    () => QVDownloadManager.init(getDownloadManagerConfig()),
    () =>
      QVUpdateInfra.init({
        isValidUpdateInfraExp: true,
        androidForceUpdateRuntimeName: 'fura',
        androidSoftUpdateRuntimeName: 'sura',
        updateSwitchRuntimeName: 'upis',
        continueWithGameCallback: continueWithGame,
      }),
  );
  QVServerTime.fetchServerTime();
  // What a new player begins with; the save of all others says how much they have.
  GameEconomy.cash.value = 200;
  Util.setTriggerParamsForHelpCenter(Util.getPlatformID(), User.getIsPayer() ? '1' : '0', '');
  NotifPermission.init({
    trackingCB: TrackUtil.notifPermissionTrackingCB,
    fetchRuntime: getRuntime,
    statusCB: (isShown) => void (isShown || GameController.continueWithLoadingScreen()),
  });
}

/** How often a player who said no is asked again whether the game may notify. */
function getRuntime(): string {
  const isValid = ExperimentManager.getChosenVariant('notif_perm_resurfacing') >= 1;
  return (isValid && QVRuntime.getRawRuntime('nr')) || '0:1';
}

/** A login has told who the player is. */
export function handleUserResponseActions(isUpdated: boolean, isCreated: boolean): void {
  ExperimentManager.restoreExpOnLogin.value = true;
  if (isUpdated || isCreated) {
    ExperimentManager.fetchUserExp();
    GameUtil.trackInstallEvent(2);
    GameUtil.setFirebaseAnalyticsSyncId();
    VexoFeatures.init();
    VexoFeatures.shouldCallResetInGameQuestData.value = isUpdated;
  } else {
    GameSync.syncToServer(true);
  }
  NativeController.saveData();
}
