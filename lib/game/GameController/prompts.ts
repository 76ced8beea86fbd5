import { after } from '../../../platform/clock.ts';
import * as navigation from '../../../platform/navigation/index.ts';
import * as User from '../../core/identity/User/index.ts';
import * as GameAds from '../../features/adverts/GameAds.ts';
import * as GameScreen from '../../features/puzzle/gameScreen/GameScreen.ts';
import * as VexoFeatures from '../../features/quests/VexoFeatures.ts';
import * as RiverRace from '../../features/riverRace/RiverRace.ts';
import * as StoreLogic from '../../features/store/StoreLogic.ts';
import * as AutoSurfacingController from '../../features/tutorials/AutoSurfacingController.ts';
import * as FtueController from '../../features/tutorials/FtueController.ts';
import * as BasePopup from '../../widgets/popups/BasePopup.ts';
import * as Toaster from '../../widgets/Toaster.ts';
import * as CustomRouteObserver from '../CustomRouteObserver.ts';
import { puzzleData } from '../model/PuzzleData.ts';
import * as TrackUtil from '../TrackUtil/index.ts';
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
