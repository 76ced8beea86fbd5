import * as Log from './core/Log.ts';
import * as steps from './core/steps.ts';
import * as Analytics from './core/tracking/Analytics.ts';
import * as Track from './core/tracking/Track/index.ts';
import * as Util from './core/Util/index.ts';
import { checkDay } from './days.ts';
import * as NotifPermission from './features/help/NotifPermission.ts';
import { refreshLLPScreen } from './features/journey/landing/arrival.ts';
import * as WisdomTournament from './features/leaderboard/WisdomTournament.ts';
import * as VexoFeatures from './features/quests/VexoFeatures.ts';
import * as DailyRewardsController from './features/rewards/DailyRewardsController/index.ts';
import * as DealsLogic from './features/store/DealsLogic/index.ts';
import * as GameController from './game/GameController/index.ts';
import * as GameUtil from './game/GameUtil/index.ts';
import * as SoundController from './game/SoundController.ts';
import * as NativeController from './NativeController.ts';
import { sendPuzzleStatusTracking } from './trackedScreens.ts';

/** The game is on the screen. */
export function onStart(): void {
  SoundController.isGameInBackGround.value = false;
  Log.d('in game start');
}

/** The player has turned back to it. */
export function onResume(): void {
  SoundController.isGameInBackGround.value = false;
  steps.run(
    SoundController.resumeBgMusic,
    Analytics.trackAppResume,
    WisdomTournament.checkAndExpireEvent,
    DealsLogic.followClock,
    VexoFeatures.gettingSharedData,
    () => Track.trackCounterImmediate('app_resume', ''),
    checkDay,
    // It has greeted by the time of day, which may be another one.
    refreshLLPScreen,
    GameUtil.sendATTStatusTracking,
  );
  Log.d('in game resume');
}

/** The player turns to something else. Nothing may follow, so all that must last is written now. */
export function onPause(): void {
  Log.d('in game pause');
  SoundController.isGameInBackGround.value = true;
  DailyRewardsController.state.lastAppPauseDate = Util.getCurrentTimestamp();
  steps.run(
    SoundController.stopBgMusic,
    GameController.saveNow,
    GameController.copyGameDataToSharedPref,
    NativeController.saveData,
    Analytics.trackAppPause,
    sendPuzzleStatusTracking,
    Track.saveData,
    NotifPermission.saveData,
    setupDailyAlarm,
    () => Track.syncPendingTracking({ force: true }),
    VexoFeatures.shareDataBetweenGames,
    () => Track.trackCounterImmediate('app_pause', ''),
  );
}

/** It is off the screen. */
export function onStop(): void {
  Log.d('in game stop');
  steps.run(SoundController.stopBgMusic, VexoFeatures.shareDataBetweenGames);
}

/** What can wait until the first screen stands. */
export async function delayedSetup(): Promise<void> {
  Track.open();
  setupDailyAlarm();
  Analytics.setUserId();
  await Analytics.setDeviceInfo();
}

/** Asks the app to remind the player every day. */
function setupDailyAlarm(): void {
  if (Util.isAndroid()) GameUtil.makeGameSpecificNativeCall('setupDailyAlarm');
}
