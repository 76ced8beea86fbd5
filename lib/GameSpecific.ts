import hardCodedExps from '../assets/configs/hardCodedExp.json?raw';
import * as QVDownloadManager from './core/downloads/QVDownloadManager.ts';
import * as ExperimentManager from './core/experiments/ExperimentManager.ts';
import * as QVRuntime from './core/experiments/QVRuntime.ts';
import * as GameEconomy from './core/GameEconomy/index.ts';
import * as GameSync from './core/GameSync/index.ts';
import * as QVServerTime from './core/QVServerTime.ts';
import * as QVUpdateInfra from './core/QVUpdateInfra.ts';
import * as Settings from './core/Settings.ts';
import * as steps from './core/steps.ts';
import * as NotifPermission from './features/help/NotifPermission.ts';
import { refreshLLPScreen } from './features/journey/landing/arrival.ts';
import * as VexoFeatures from './features/quests/VexoFeatures.ts';
import * as DealsLogic from './features/store/DealsLogic/index.ts';
import { getDownloadManagerConfig } from './GameDownloadManager.ts';
import * as EconomySpecific from './game/EconomySpecific.ts';
import * as GameController from './game/GameController/index.ts';
import * as GameUtil from './game/GameUtil/index.ts';
import * as TrackUtil from './game/TrackUtil/index.ts';
import * as NativeController from './NativeController.ts';
import { continueWithLoadingScreen } from './opening.ts';

/** Starts the core services as this game needs them. Afterwards `continueWithGame` is called, once no update is due. */
export async function init(continueWithGame: () => void): Promise<void> {
  NotifPermission.init({
    trackingCB: TrackUtil.notifPermissionTrackingCB,
    fetchRuntime: getRuntime,
    statusCB: (isShown) => void (isShown || continueWithLoadingScreen()),
  });
  // What a new player begins with; the save of all others says how much they have. The app may let the game go on, and
  // load that save, while the rest is still starting.
  GameEconomy.cash.value = 200;
  await steps.runInTurn(
    () =>
      GameEconomy.init({
        fbConnectReward: () => GameController.fbConnectReward.peek(),
        sendEconomyTracking: EconomySpecific.sendEconomyTracking,
        sendSpecialHintsEconomyTracking: EconomySpecific.sendSpecialHintsEconomyTracking,
        useCashGameCallback: DealsLogic.checkAndStartLightningDeal,
        saveDataCall: GameController.saveData,
      }),
    () =>
      ExperimentManager.init({
        workerURL: `${Settings.get().restUrl}/game/rest`,
        syncInterval: 60,
        hardCodedExps,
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
    VexoFeatures.record.shouldCallResetInGameQuestData = isUpdated;
  } else {
    GameSync.syncToServer(true);
  }
  NativeController.saveData();
  // It may show a guest without a number.
  refreshLLPScreen();
}
