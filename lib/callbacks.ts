import * as User from './core/identity/User/index.ts';
import * as Timers from './core/Timers.ts';
import * as Util from './core/Util/index.ts';
import * as HelpCenter from './features/help/HelpCenter.ts';
import * as VexoFeatures from './features/quests/VexoFeatures.ts';
import * as GameSpecific from './GameSpecific.ts';
import { onPause, onResume, onStart, onStop } from './lifecycle.ts';
import { gameSpecificChannelCallback } from './messages.ts';
import { updateRuntimes, updateUserExpAlloc } from './runtimes.ts';
import { timer } from './tick.ts';
import * as CustomToasterController from './widgets/CustomToasterController.ts';

/** Has the core services reach the game. */
export function setCallbacksToCorePs(): void {
  Timers.gameTimer.value = timer;
  User.gameSyncCallBack.value = GameSpecific.handleUserResponseActions;
  Util.flutterGameChannelCallback.value = gameSpecificChannelCallback;
  Util.vexoInitCallback.value = VexoFeatures.init;
  Util.myDataResponseCallback.value = HelpCenter.myDataResponseCallbacks;
  Util.gameOnStartCb.value = onStart;
  Util.gameOnResumeCb.value = onResume;
  Util.gameOnPauseCb.value = onPause;
  Util.gameOnStopCb.value = onStop;
  Util.updateUserExpAlloc.value = updateUserExpAlloc;
  Util.updateUserRuntimeAlloc.value = updateRuntimes;
  Util.closeHelpCenterCallback.value = HelpCenter.closeHelpCenter;
  Util.customToasterShowFun.value = CustomToasterController.showToaster;
}
