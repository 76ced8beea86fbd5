import { signal } from '@preact/signals';
import { useState } from 'preact/hooks';
import { Rewards } from '../../game/model/Rewards.ts';
import type { Popup } from '../../widgets/popups/BasePopup.ts';
import { PopupHeader } from '../../widgets/popups/PopupComponents.tsx';
import { PopupFrame } from '../../widgets/popups/PopupFrame.tsx';
import { RewardIcons } from '../../widgets/RewardIcons.tsx';
import { Stars } from '../../widgets/Stars.tsx';
import { StoreScreenIcon } from '../store/StoreIconBlock.tsx';
import css from './DailyRewardPopup.module.css';
import { trackView } from './DailyRewardPopup.ts';
import { state } from './DailyRewardsController/index.ts';
import { ClaimedGift } from './dailyReward/ClaimedGift.tsx';
import { GiftBoxes, Gifts } from './dailyReward/GiftBoxes.tsx';
import type { Haul } from './dailyReward/haul.ts';
import { Milestone, MilestoneGift } from './dailyReward/MilestoneGift.tsx';
import { Streak, StreakBar } from './dailyReward/StreakBar.tsx';

/** On the floor, around the gifts. */
const stars = [
  [60, 304, 52],
  [606, 228, 68],
  [1216, 274, 52],
  [160, 782, 60],
  [1096, 796, 68],
  [544, 174, 32],
  [752, 312, 36],
  [942, 898, 36],
  [330, 912, 36],
] as const;

interface Props {
  popup: Popup;
  isAutoTriggered: boolean;
  /** Today's gift was picked before. */
  isClaimed: boolean;
  /** What today pays as a milestone of the streak; it is the player's already. */
  milestoneReward?: Rewards;
}

/** First the streak gets its new day, then a milestone is rewarded, then the player picks the day's gift. */
class DailyReward {
  readonly streak;
  readonly milestone;
  readonly gifts;
  /** The last that was in a box for the player. */
  readonly haul = signal<Haul | undefined>();

  constructor(private readonly props: Props) {
    const { popup, isAutoTriggered, isClaimed, milestoneReward } = props;
    this.streak = new Streak(popup, isAutoTriggered, milestoneReward !== undefined);
    this.gifts = new Gifts(popup, (haul) => {
      this.haul.value = haul;
    });
    this.milestone = milestoneReward && new Milestone(popup, milestoneReward, () => this.goOn());
    this.haul.value = this.milestone?.haul;
    if (!isClaimed) popup.after(660, () => this.begin());
  }

  private async begin(): Promise<void> {
    await this.streak.fill();
    if (this.milestone) this.milestone.open();
    else this.props.popup.after(100, () => this.gifts.offer());
  }

  private goOn(): void {
    trackView(this.props.isAutoTriggered);
    this.streak.move();
    this.gifts.offer();
  }
}

export function DailyRewardPopup(props: Props) {
  const [reward] = useState(() => new DailyReward(props));
  const { popup, isClaimed } = props;
  const { streak, milestone, gifts } = reward;
  const haul = reward.haul.value;
  const store = haul && <StoreScreenIcon {...haul} key={haul} />;
  return (
    <PopupFrame popup={popup} height={1650} outside={store} closeButton={isClaimed ? undefined : false}>
      <PopupHeader>Daily Reward</PopupHeader>
      <div class={css.floor}>
        <Stars picture="sparkle.png" places={stars} class={css.stars} />
      </div>
      <StreakBar
        streak={streak}
        opacity={() => 1 - 2 * (milestone?.motion.praise() ?? 0)}
        pulse={() => milestone?.motion.pulse.value ?? 1}
      />
      {isClaimed ? <ClaimedGift /> : <GiftBoxes gifts={gifts} />}
      {milestone && <MilestoneGift milestone={milestone} days={streak.days.value} />}
      <div class={css.rewards}>
        {isClaimed && <RewardIcons rewards={Rewards.parse(state.lastGrantedDailyReward)} size={100} />}
        {haul?.isOut.value && <RewardIcons {...haul} size={100} key={haul} />}
      </div>
    </PopupFrame>
  );
}
