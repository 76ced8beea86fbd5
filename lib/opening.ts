import { after, type Stop } from '../platform/clock.ts';
import { loadLate } from '../platform/LateFeature.ts';
import * as navigation from '../platform/navigation/index.ts';
import * as Log from './core/Log.ts';
import * as steps from './core/steps.ts';
import * as Util from './core/Util/index.ts';
import * as NotifPermission from './features/help/NotifPermission.ts';
import * as NotifPermissionIos from './features/help/NotifPermissionIos.ts';
import * as LoadingScreen from './features/journey/title/LoadingScreen.ts';
import * as VexoFeatures from './features/quests/VexoFeatures.ts';
import * as ScreenTransition from './features/ScreenTransition.ts';
import * as CustomRouteObserver from './game/CustomRouteObserver.ts';
import * as GameController from './game/GameController/index.ts';
import * as GameUtil from './game/GameUtil/index.ts';
import { pageOf } from './game/screens.ts';

/* From the loading bar to the first screen. */

let isPuzzleLoaded = false;
let isLoadingScreenWaitingForPuzzleToLoad = false;
let retry: Stop | undefined;

/** Loads the first puzzle, as often as it takes: on a slow phone its content comes late. */
export function open(): void {
  retry?.();
  isPuzzleLoaded = GameController.initDone.peek() && GameController.loadPuzzle();
  if (!isPuzzleLoaded) retry = after(500, open);
  else if (isLoadingScreenWaitingForPuzzleToLoad) continueWithLoadingScreen();
}

/** In milliseconds. Whatever an app has shown, or says that it has: longer, nobody waits for its answer. */
const PATIENCE = 60_000;

let mayAsk = true;
let giveUp: Stop | undefined;

/** Lets the loading bar run to its end, once nothing is to be asked any more and the puzzle is there. */
export async function continueWithLoadingScreen(): Promise<void> {
  giveUp?.();
  if (mayAsk && (await checkAndShowPopupsInLoadingScreen())) {
    giveUp = after(PATIENCE, () => {
      mayAsk = false;
      continueWithLoadingScreen();
    });
    return;
  }
  isLoadingScreenWaitingForPuzzleToLoad = !isPuzzleLoaded;
  if (!isPuzzleLoaded) return;
  Log.d('loading: done with interupption');
  LoadingScreen.loadingInterruptionFinished.value = true;
}

/** Whether the player is asked something. The answer then continues the loading screen. */
async function checkAndShowPopupsInLoadingScreen(): Promise<boolean> {
  if (Util.isIOS()) {
    if (await steps.ask(GameUtil.requestATTPermission, false)) return true;
    if (NotifPermissionIos.requestNotifPermission()) return true;
  } else if (await steps.ask(NotifPermission.elgbForNotifPerm, false)) {
    NotifPermission.checkAndShowNativeNotifPopup();
    return true;
  }
  return false;
}

/** In milliseconds: longer than the maker's other games take to come, or to say that they don't. */
const STALLED = 5000;

/** Drawing the first screen takes a slow phone a while: that is done behind the loading bar's last stretch. */
export function finishLoadingScreen(whenFull?: Promise<void>): void {
  const goOn = () => {
    stop();
    navigation.replaceAll({ ...firstScreenRoute(), mayEnter: whenFull });
    steps.run(deliverPurchases);
  };
  // Where nothing has come in the loading screen's place, nobody would ever go on from there.
  const stop = after(STALLED, () => {
    if (CustomRouteObserver.screenName.peek() === '/LoadingScreen') goOn();
  });
  steps.run(() => VexoFeatures.adwallAutoPop(goOn));
  GameController.saveData();
}

function firstScreenRoute(): navigation.Page {
  const { puzzleData } = GameController;
  if (puzzleData.currentPuzzle === 1 && puzzleData.currentPuzzleFtue < 3) return ScreenTransition.gameScreenRoute();
  if (puzzleData.sessionNum === 1) return ScreenTransition.llpScreenRoute();
  return GameController.isContentOver() ? pageOf('/EocScreen') : ScreenTransition.gameScreenRoute();
}

/** The player may have paid for something just before the game was killed. */
async function deliverPurchases(): Promise<void> {
  const Payments = await loadLate(() => import('./features/store/Payments.ts'));
  Payments.checkAndConsumePendingPurchases();
}
