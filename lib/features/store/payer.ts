import * as User from '../../core/identity/User/index.ts';
import * as GameController from '../../game/GameController/index.ts';
import * as StoreLogic from './StoreLogic.ts';

/** The player has bought something. */
export function setIsPayer(): void {
  GameController.puzzleData.isPayer = true;
  StoreLogic.checkAndUpdatePayerStatus();
  User.setIsPayer();
  GameController.saveData();
}
