import * as User from '../../core/identity/User/index.ts';
import * as GameController from '../../game/GameController/index.ts';

/* What the player has accepted and read about their data. */

export function shouldShowPrivacyPolicyPopup(): boolean {
  return !GameController.puzzleData.privacyPolicyAccepted && !User.getPrivacyPolicyStatus();
}

export function setPrivacyPolicyAccepted(): void {
  GameController.puzzleData.privacyPolicyAccepted = true;
  GameController.saveData();
}

export function setOptOutDisclaimerSeen(): void {
  GameController.puzzleData.isOptOutDisclaimerSeen = true;
  GameController.saveData();
}
