import { ViewKey } from '../../../platform/ViewKey.ts';
import * as Util from '../../core/Util/index.ts';
import * as TrackUtil from '../../game/TrackUtil/index.ts';
import * as BasePopup from '../../widgets/popups/BasePopup.ts';
import { greetWith } from '../attention.ts';
import * as RiverRace from '../riverRace/RiverRace.ts';
import * as DailyRewardsController from './DailyRewardsController/index.ts';

/** What the popup grows from. */
export const dailyRewardButtonKey = new ViewKey('llp_daily_reward');

/** The day's reward to pick, or what was picked and when the next one comes. It can't be left before the player picks. */
export function show(isAutoTriggered: boolean): void {
  const isClaimed = DailyRewardsController.isRewardClaimedForToday();
  const milestoneReward = DailyRewardsController.calculateAndSetNextClaimData();
  if (milestoneReward) trackMilestone('view', placeOf(isAutoTriggered));
  else trackView(isAutoTriggered);
  BasePopup.show({
    name: 'DAILY_REWARD_POPUP',
    view: 'DailyRewardPopup',
    props: { isAutoTriggered, isClaimed, milestoneReward },
    from: dailyRewardButtonKey.element.peek() ? Util.getMidPositions(dailyRewardButtonKey) : undefined,
    canCloseOnBackBtnFn: () => isClaimed,
    popupCloseCallback() {
      track(isClaimed ? 'close' : 'auto_close');
      greetWith(RiverRace.shouldShowEndPopup, RiverRace.showEndPopup);
    },
  });
}

export function trackView(isAutoTriggered: boolean): void {
  track('view', placeOf(isAutoTriggered));
}

/** Where the player has opened it. */
function placeOf(isAutoTriggered: boolean): string {
  return isAutoTriggered ? '' : 'llp';
}

function track(action: string, species = ''): void {
  const streak = `${DailyRewardsController.getStreak()}`;
  TrackUtil.sendProgressTracking('dialog', 'daily_reward', action, streak, species);
}

export function trackMilestone(action: 'view' | 'claim', species = ''): void {
  const count = `${DailyRewardsController.getLastAchievedMilestoneIndex() + 1}`;
  TrackUtil.sendProgressTracking('dialog', 'daily_reward_milestone', action, count, species);
}
