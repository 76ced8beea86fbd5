import * as GameController from '../../../game/GameController/index.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as BasePopup from '../../../widgets/popups/BasePopup.ts';
import * as Toaster from '../../../widgets/Toaster.ts';
import * as VexoFeatures from '../../quests/VexoFeatures.ts';
import * as RiverRace from '../../riverRace/RiverRace.ts';
import * as FtueController from '../../tutorials/FtueController.ts';
import * as GameScreen from './GameScreen.ts';

/** Shows the next toast on the puzzle, if it can be seen there, and tells whether there was one. */
export function checkAndShowToaster(): boolean {
  if (!GameController.isGameScreen.peek() || BasePopup.getIsAnyPopupOpen() || !Toaster.isFree()) return false;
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
