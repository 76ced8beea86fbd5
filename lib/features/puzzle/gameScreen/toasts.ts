import * as GameController from '../../../game/GameController/index.ts';
import * as BasePopup from '../../../widgets/popups/BasePopup.ts';
import * as Toaster from '../../../widgets/Toaster.ts';
import * as VexoFeatures from '../../quests/VexoFeatures.ts';
import * as RiverRace from '../../riverRace/RiverRace.ts';
import { showQuestToast } from '../screen/questToast.ts';
import * as GameScreen from './GameScreen.ts';

/** Shows the next toast on the puzzle, if it can be seen there, and tells whether there was one. */
export function checkAndShowToaster(): boolean {
  if (!GameController.isGameScreen.peek() || BasePopup.getIsAnyPopupOpen() || !Toaster.isFree()) return false;
  if (!RiverRace.shouldSurfaceAnyToaster()) return !GameScreen.isOutroShown() && showQuestToast();
  VexoFeatures.toastMessages.length = 0;
  RiverRace.showRiverRaceToaster();
  return true;
}
