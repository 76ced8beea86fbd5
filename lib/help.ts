import * as navigation from '../platform/navigation/index.ts';
import * as Util from './core/Util/index.ts';
import * as MyDataApp from './features/help/MyDataApp.ts';
import * as HomeScreen from './features/journey/title/HomeScreen.ts';
import * as CCPAAccountLockedPopup from './features/settings/CCPAAccountLockedPopup.ts';
import * as CustomRouteObserver from './game/CustomRouteObserver.ts';
import * as GameController from './game/GameController/index.ts';
import { makeGameSpecificNativeCall } from './game/GameUtil/messages.ts';
import * as LLPController from './game/LLPController/index.ts';

/** Where the player comes back to, and whether the help centre had something new for him. */
let helpCenterOpenedFromRoute = '';
let isJewelNotifShown = false;

export function openHelpCenter(): void {
  leaveFor(Util.openHelpCenter);
}

export function openHelpBot(): void {
  leaveFor(Util.openHelpBot);
}

function leaveFor(open: typeof Util.openHelpCenter): void {
  const { puzzleData } = GameController;
  helpCenterOpenedFromRoute = CustomRouteObserver.screenName.peek();
  isJewelNotifShown = puzzleData.shouldShowHCJewelNotif;
  open(Util.getPlatformID(), puzzleData.isPayer ? '1' : '0', String(puzzleData.currentPuzzle));
  puzzleData.shouldShowHCJewelNotif = false;
}

export function closeHelpCenter(): void {
  if (!helpCenterOpenedFromRoute) return;
  navigation.popUntil(helpCenterOpenedFromRoute);
  if (GameController.puzzleData.shouldShowHCJewelNotif === isJewelNotifShown) return;
  if (helpCenterOpenedFromRoute === '/LandingPageRevamp') LLPController.refreshLLPScreen();
  if (helpCenterOpenedFromRoute === '/HomeScreen') HomeScreen.loadHomeScreen();
}

/** The servers have answered what the player wants done with his data; the statuses are those from before. */
export function myDataResponseCallbacks(_action: unknown, deletionBefore: unknown, retrievalBefore: unknown): void {
  const { retrievalRequestStatus, deletionRequestStatus } = MyDataApp.myData ?? {};
  if (retrievalRequestStatus === 'success' && retrievalBefore !== 'success') {
    GameController.puzzleData.shouldShowHCJewelNotif = true;
    GameController.saveData();
  }
  if (deletionBefore === 'requested' && deletionRequestStatus === 'user-cancelled') {
    CCPAAccountLockedPopup.closePopup();
  }
}

export function sendTestNotif(): void {
  if (Util.isAndroid()) makeGameSpecificNativeCall('sendTestNotif');
}
