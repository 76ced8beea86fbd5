import * as Config from './core/Config.ts';
import * as User from './core/identity/User/index.ts';
import * as Timers from './core/Timers.ts';
import * as Util from './core/Util/index.ts';
import * as VexoFeatures from './features/quests/VexoFeatures.ts';
import * as GameSpecific from './GameSpecific.ts';
import * as GameController from './game/GameController/index.ts';
import { gameSpecificChannelCallback } from './game/GameUtil/messages.ts';
import { closeHelpCenter, myDataResponseCallbacks } from './help.ts';
import { onPause, onResume, onStart, onStop } from './lifecycle.ts';
import { timer } from './tick.ts';
import * as CustomToasterController from './widgets/CustomToasterController.ts';

/** Tells the core services which game they run in. */
export function setConfig(): void {
  Config.isFlutterGame.value = true;
  Config.setUserInfo({ gid: 27, trackingClient: Number(Util.getPlatformID()), flutterGameShortName: 'ws' });
}

/** Has the core services reach the game. */
export function setCallbacksToCorePs(): void {
  Timers.gameTimer.value = timer;
  User.gameSyncCallBack.value = GameSpecific.handleUserResponseActions;
  Util.flutterGameChannelCallback.value = gameSpecificChannelCallback;
  Util.vexoInitCallback.value = VexoFeatures.init;
  Util.myDataResponseCallback.value = myDataResponseCallbacks;
  Util.gameOnStartCb.value = onStart;
  Util.gameOnResumeCb.value = onResume;
  Util.gameOnPauseCb.value = onPause;
  Util.gameOnStopCb.value = onStop;
  Util.updateUserExpAlloc.value = GameController.updateUserExpAlloc;
  Util.updateUserRuntimeAlloc.value = GameController.updateRuntimes;
  Util.closeHelpCenterCallback.value = closeHelpCenter;
  Util.customToasterShowFun.value = CustomToasterController.showToaster;
}
