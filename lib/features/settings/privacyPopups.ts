import * as GameController from '../../game/GameController/index.ts';
import * as MyDataApp from '../help/MyDataApp.ts';
import * as CCPAAccountLockedPopup from './CCPAAccountLockedPopup.ts';
import * as CCPAOptOutDisclaimerPopup from './CCPAOptOutDisclaimerPopup.ts';
import * as CCPAPrivacyPolicyPopup from './CCPAPrivacyPolicyPopup.ts';
import * as privacy from './privacy.ts';

/** What players must hear about their own data comes first on every screen. Answers whether there was anything. */
export function showPrivacyPopup(): boolean {
  if (MyDataApp.shouldAccountLockedBeShown()) CCPAAccountLockedPopup.show();
  else if (privacy.shouldShowPrivacyPolicyPopup()) CCPAPrivacyPolicyPopup.show();
  else if (shouldShowOptOutDisclaimerPopup()) CCPAOptOutDisclaimerPopup.show();
  else return false;
  return true;
}

function shouldShowOptOutDisclaimerPopup(): boolean {
  return !GameController.puzzleData.isOptOutDisclaimerSeen && MyDataApp.myData.isOptedOut;
}
