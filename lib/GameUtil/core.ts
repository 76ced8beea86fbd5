import * as CustomToasterController from '../controller/CustomToasterController.ts';
import * as GameController from '../controller/GameController/index.ts';
import * as Config from '../coreQV/supplemental/Config.ts';
import * as User from '../coreQV/supplemental/standalone/User/index.ts';
import * as Timers from '../coreQV/supplemental/Timers.ts';
import * as Util from '../coreQV/supplemental/Util/index.ts';
import * as GameSpecific from '../gamespecific/GameSpecific.ts';
import * as VexoFeatures from '../VexoFeatures.ts';
import { closeHelpCenter, myDataResponseCallbacks } from './help.ts';
import { onPause, onResume, onStart, onStop } from './lifecycle.ts';
import { gameSpecificChannelCallback } from './messages.ts';
import { timer } from './tick.ts';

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
