import * as GameController from '../../../game/GameController/index.ts';
import * as BasePopup from '../../../widgets/popups/BasePopup.ts';
import * as Toaster from '../../../widgets/Toaster.ts';
import * as VexoFeatures from '../../quests/VexoFeatures.ts';
import * as RiverRace from '../../riverRace/RiverRace.ts';
import { showQuestToast } from '../screen/questToast.ts';
import * as GameScreen from './GameScreen.ts';

/** Shows the next toast on the puzzle, if it can be seen there. */
export function checkAndShowToaster(): void {
  if (!GameController.isGameScreen.peek() || BasePopup.getIsAnyPopupOpen() || !Toaster.isFree()) return;
  if (RiverRace.shouldSurfaceAnyToaster()) {
    VexoFeatures.record.toastMessages = [];
    RiverRace.showRiverRaceToaster();
  } else if (!GameScreen.isOutroShown()) showQuestToast();
}
