import * as QVThemes from '../../game/QVThemes.ts';
import look from '../../widgets/look.module.css';
import { SideButton } from '../../widgets/SideButton.tsx';
import css from './DailyRewardButton.module.css';
import * as DailyRewardPopup from './DailyRewardPopup.ts';
import * as DailyRewardsController from './DailyRewardsController.ts';

/** The way to the day's reward, with a dot while it waits. */
export function DailyRewardButton() {
  const isWaiting = !DailyRewardsController.isRewardClaimedForToday();
  const open = () => {
    DailyRewardsController.fireDailyRewardButtonTapTracking(isWaiting);
    DailyRewardPopup.show(false);
  };
  return (
    <SideButton ref={DailyRewardsController.dailyRewardButtonKey.ref} onTap={open}>
      <img class={css.gift} src={QVThemes.url('gift_box.png')} alt="Daily reward" />
      {isWaiting && <i class={`${look.dot} ${css.dot}`} />}
    </SideButton>
  );
}
