import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as BasePopup from '../../../widgets/popups/BasePopup.ts';
import * as Toaster from '../../../widgets/Toaster.ts';
import * as VexoFeatures from '../../quests/VexoFeatures.ts';
import * as FtueController from '../../tutorials/FtueController.ts';

/** Tells on a puzzle of the next quest that has moved on, if it can be seen there, and answers whether there was one. */
export function showQuestToast(): boolean {
  if (!VexoFeatures.isUserEligbleToSeeQuestCentre() || BasePopup.getIsAnyPopupOpen() || !Toaster.isFree()) return false;
  // Behind a tutorial they are forgotten, not late.
  if (FtueController.showFtueOnScreen.peek()) VexoFeatures.record.toastMessages = [];
  const toast = VexoFeatures.record.toastMessages.shift();
  if (!toast) return false;
  TrackUtil.sendPuzzleTracking('toaster', 'quest_center', toast.section, toast.questId);
  Toaster.show({ image: 'icon_qc.png', text: toast.text });
  return true;
}
