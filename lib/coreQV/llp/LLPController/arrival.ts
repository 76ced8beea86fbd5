import { after, type Stop } from '../../../../platform/clock.ts';
import { ViewKey } from '../../../../platform/ViewKey.ts';
import * as CustomRouteObserver from '../../../CustomRouteObserver.ts';
import * as DailyRewardsController from '../../../controller/DailyRewardsController.ts';
import * as FtueController from '../../../controller/FtueController.ts';
import * as GameController from '../../../controller/GameController/index.ts';
import * as GameAds from '../../../gamespecific/GameAds.ts';
import * as DailyRewardPopup from '../../../ui/popups/dailyReward/DailyRewardPopup.ts';
import * as CCPAAccountLockedPopup from '../../../ui/popups/privacy/CCPAAccountLockedPopup.ts';
import * as CCPAOptOutDisclaimerPopup from '../../../ui/popups/privacy/CCPAOptOutDisclaimerPopup.ts';
import * as CCPAPrivacyPolicyPopup from '../../../ui/popups/privacy/CCPAPrivacyPolicyPopup.ts';
import * as WatchToEarnPopup from '../../../ui/popups/watchToEarn/WatchToEarnPopup.ts';
import { type LandingPageState, llpState } from '../../../ui/screens/llpScreen/LandingPageRevamp.ts';
import * as MyDataApp from '../../myData/MyDataApp.ts';
import * as NotifPermission from '../../notifs/NotifPermission.ts';

/** What the daily reward's popup grows from. */
export const dailyRewardButtonKey = new ViewKey('llp_daily_reward');

/** Something has changed that the landing page shows. */
export function refreshLLPScreen(): void {
  llpState.peek()?.refresh();
}

let greeting: Stop | undefined;

/** The player has come to the landing page, or back to it: the most urgent popup comes by itself, once. */
export function checkAndShowPopups(): void {
  greeting?.();
  greeting = after(300, () => {
    if (CustomRouteObserver.screenName.peek() !== '/LandingPageRevamp') return;
    const page = llpState.peek();
    if (page) greet(page);
    // It is still being loaded.
    else checkAndShowPopups();
  });
}

function greet(page: LandingPageState): void {
  if (MyDataApp.shouldAccountLockedBeShown()) CCPAAccountLockedPopup.show();
  else if (GameController.shouldShowPrivacyPolicyPopup()) CCPAPrivacyPolicyPopup.show();
  else if (GameController.shouldShowOptOutDisclaimerPopup()) CCPAOptOutDisclaimerPopup.show();
  else offer(page);
}

function offer(page: LandingPageState): void {
  if (NotifPermission.isEligibleForNotifPermission) NotifPermission.checkAndShowNativeNotifPopup();
  if (DailyRewardsController.isAutoTriggeredAnim()) page.openSoon(750, () => DailyRewardPopup.show(true));
  else if (FtueController.isFtueToBeShown()) page.showTutorial();
  else if (GameAds.checkAndShowWatchToEarnPopup()) WatchToEarnPopup.show();
}
