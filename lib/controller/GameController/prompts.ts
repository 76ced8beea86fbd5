import { after } from '../../../platform/clock.ts';
import * as navigation from '../../../platform/navigation/index.ts';
import * as CustomRouteObserver from '../../CustomRouteObserver.ts';
import * as User from '../../coreQV/supplemental/standalone/User/index.ts';
import * as RiverRace from '../../events/riverRace/controller/RiverRace.ts';
import * as GameAds from '../../gamespecific/GameAds.ts';
import { puzzleData } from '../../model/PuzzleData.ts';
import * as TrackUtil from '../../TrackUtil/index.ts';
import * as Toaster from '../../ui/CustomWidgets/Toaster.ts';
import * as BasePopup from '../../ui/popups/BasePopup.ts';
import * as GameScreen from '../../ui/screens/gameScreen/GameScreen.ts';
import * as VexoFeatures from '../../VexoFeatures.ts';
import * as AutoSurfacingController from '../AutoSurfacingController.ts';
import * as FtueController from '../FtueController.ts';
import * as StoreLogic from '../StoreLogic.ts';
import { saveData } from './save.ts';
import * as state from './state.ts';

/* What comes over the puzzle screen without being asked for. */

/** The player has bought something. */
export function setIsPayer(): void {
  puzzleData.isPayer = true;
  payerStatusChangeActions();
  User.setIsPayer();
  saveData();
}

export function payerStatusChangeActions(): void {
  StoreLogic.checkAndUpdatePayerStatus();
}

/** Before the outro: nothing may lie over it. */
export function checkAndForceCloseOverlayScreens(): void {
  state.purchaseOverlay.peek()?.close();
}

export function openRateUs(source: string): void {
  const screen = CustomRouteObserver.screenName.peek();
  after(500, async () => {
    state.isRateUsDrawerOpen.value = true;
    await navigation.showSheet({ view: 'RateUs', props: { source } }).closed;
    state.isRateUsDrawerOpen.value = false;
    GameAds.checkToShowBannerAds(screen);
    AutoSurfacingController.checkAndAutoSurface({ forceSurfaceBetweenPuzzle: true });
  });
}

/** Shows the next toast on the puzzle, if it can be seen there, and tells whether there was one. */
export function checkAndShowToaster(): boolean {
  if (!state.isGameScreen.peek() || BasePopup.getIsAnyPopupOpen() || !Toaster.isFree()) return false;
  if (!RiverRace.shouldSurfaceAnyToaster()) return checkAndShowVEXOToaster();
  VexoFeatures.toastMessages.length = 0;
  RiverRace.showRiverRaceToaster();
  return true;
}

function checkAndShowVEXOToaster(): boolean {
  const { toastMessages } = VexoFeatures;
  if (!VexoFeatures.isUserEligbleToSeeQuestCentre()) return false;
  if (!GameScreen.isPuzzleScreenVisible()) {
    if (FtueController.showFtueOnScreen.peek()) toastMessages.length = 0;
    return false;
  }
  const toast = toastMessages.shift();
  if (!toast) return false;
  TrackUtil.sendPuzzleTracking('toaster', 'quest_center', toast.section ?? '', toast.questId);
  Toaster.show({ image: 'icon_qc.png', text: toast.text });
  return true;
}
