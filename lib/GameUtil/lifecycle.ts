import * as DailyRewardsController from '../controller/DailyRewardsController.ts';
import * as GameController from '../controller/GameController/index.ts';
import * as NativeController from '../controller/NativeController.ts';
import * as SoundController from '../controller/SoundController.ts';
import * as NotifPermission from '../coreQV/notifs/NotifPermission.ts';
import * as Log from '../coreQV/supplemental/Log.ts';
import * as Analytics from '../coreQV/supplemental/standalone/Analytics.ts';
import * as Track from '../coreQV/supplemental/standalone/Track/index.ts';
import * as Util from '../coreQV/supplemental/Util/index.ts';
import * as WisdomTournament from '../events/leaderboard/controller/WisdomTournament.ts';
import * as steps from '../steps.ts';
import * as TrackUtil from '../TrackUtil/index.ts';
import * as VexoFeatures from '../VexoFeatures.ts';
import { sendATTStatusTracking } from './consent.ts';
import { checkDay } from './days.ts';
import { makeGameSpecificNativeCall } from './messages.ts';

/** The game is on the screen. */
export function onStart(): void {
  SoundController.isGameInBackGround.value = false;
  Log.d('in game start');
}

/** The player has it before him again. */
export function onResume(): void {
  SoundController.isGameInBackGround.value = false;
  steps.run(
    SoundController.resumeBgMusic,
    Analytics.trackAppResume,
    WisdomTournament.checkAndExpireEvent,
    VexoFeatures.gettingSharedData,
    () => Track.trackCounterImmediate('app_resume', ''),
    () => Util.isIOS() && checkDay(),
    sendATTStatusTracking,
  );
  Log.d('in game resume');
}

/** He turns to something else. Nothing may follow, so all that must last is written now. */
export function onPause(): void {
  Log.d('in game pause');
  SoundController.isGameInBackGround.value = true;
  DailyRewardsController.lastAppPauseDate.value = Util.getCurrentTimestamp();
  steps.run(
    SoundController.stopBgMusic,
    GameController.saveData,
    GameController.copyGameDataToSharedPref,
    NativeController.saveData,
    Analytics.trackAppPause,
    TrackUtil.sendPuzzleStatusTracking,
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
  NativeController.saveData();
  setupDailyAlarm();
  Analytics.setUserId();
  await Analytics.setDeviceInfo();
}

/** Has the app remind the player every day. */
function setupDailyAlarm(): void {
  if (Util.isAndroid()) makeGameSpecificNativeCall('setupDailyAlarm');
}
