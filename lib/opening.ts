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
/** Nothing is asked any more, or nobody waits for the answer. */
let isPlayerAsked = false;
let retry: Stop | undefined;

/** Loads the first puzzle, as often as it takes: on a slow phone its content comes late. */
export function open(): void {
  retry?.();
  isPuzzleLoaded = GameController.initDone.peek() && GameController.loadPuzzle();
  if (isPuzzleLoaded) letBarRun();
  else retry = after(500, open);
}

/** The loading bar runs to its end. */
function letBarRun(): void {
  if (!isPuzzleLoaded || !isPlayerAsked) return;
  Log.d('loading: done with interupption');
  LoadingScreen.loadingInterruptionFinished.value = true;
}

/** In milliseconds. Whatever an app has shown, or says that it has: longer, nobody waits for its answer. */
const PATIENCE = 60_000;

let noteAnswer = () => {};

/** The player has answered, or there is nothing to answer. */
export function continueWithLoadingScreen(): void {
  noteAnswer();
}

/**
 * Asks what the phone's system wants players to be asked, one thing after the other. Whoever takes their time plays
 * meanwhile, and is asked the rest once they have answered.
 */
export async function askPlayer(): Promise<void> {
  const questions = Util.isIOS()
    ? [GameUtil.requestATTPermission, NotifPermissionIos.requestNotifPermission]
    : [requestNotifPermission];
  const stopWaiting = () => {
    isPlayerAsked = true;
    letBarRun();
  };
  for (const question of questions) {
    const answer = new Promise<void>((resolve) => {
      noteAnswer = resolve;
    });
    if (!(await steps.ask(question, false))) continue;
    const stop = after(PATIENCE, stopWaiting);
    await answer;
    stop();
  }
  stopWaiting();
}

async function requestNotifPermission(): Promise<boolean> {
  const isEligible = await steps.ask(NotifPermission.elgbForNotifPerm, false);
  if (isEligible) NotifPermission.checkAndShowNativeNotifPopup();
  return isEligible;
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
