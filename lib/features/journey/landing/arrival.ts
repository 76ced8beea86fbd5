import { after, type Stop } from '../../../../platform/clock.ts';
import * as CustomRouteObserver from '../../../game/CustomRouteObserver.ts';
import * as WatchToEarnPopup from '../../adverts/WatchToEarnPopup.ts';
import { isPlayerBusy } from '../../attention.ts';
import * as NotifPermission from '../../help/NotifPermission.ts';
import * as DailyRewardPopup from '../../rewards/DailyRewardPopup.ts';
import * as DailyRewardsController from '../../rewards/DailyRewardsController/index.ts';
import { showPrivacyPopup } from '../../settings/privacyPopups.ts';
import * as FtueController from '../../tutorials/FtueController.ts';
import { llpState } from './LandingPageRevamp.ts';
import type { LandingPageState } from './LandingPageState.ts';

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
    if (page && !isPlayerBusy()) greet(page);
    // It is still being loaded, or something lies over it.
    else checkAndShowPopups();
  });
}

function greet(page: LandingPageState): void {
  if (showPrivacyPopup()) return;
  if (NotifPermission.isEligibleForNotifPermission) NotifPermission.checkAndShowNativeNotifPopup();
  if (DailyRewardsController.isAutoTriggeredAnim()) page.openSoon(750, showDailyReward);
  else if (FtueController.isFtueToBeShown()) page.showTutorial();
  else WatchToEarnPopup.checkAndShow();
}

function showDailyReward(): void {
  // A purchase may have arrived meanwhile.
  if (isPlayerBusy()) checkAndShowPopups();
  else DailyRewardPopup.show(true);
}
