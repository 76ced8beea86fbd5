import * as GameController from '../../game/GameController/index.ts';
import * as QVThemes from '../../game/QVThemes.ts';
import * as TrackUtil from '../../game/TrackUtil/index.ts';
import look from '../../widgets/look.module.css';
import { SideButton } from '../../widgets/SideButton.tsx';
import css from './DailyRewardButton.module.css';
import * as DailyRewardPopup from './DailyRewardPopup.ts';
import * as DailyRewardsController from './DailyRewardsController/index.ts';

/** The way to the day's reward, with a dot while it waits. */
export function DailyRewardButton() {
  const isWaiting = !DailyRewardsController.isRewardClaimedForToday();
  const open = () => {
    const dot = isWaiting ? 'jewel_notif' : 'no_jewel_notif';
    const end = GameController.isContentOver() ? 'eoc' : '';
    TrackUtil.sendProgressTracking('dialog', 'linear_progression', 'daily_reward', dot, end);
    DailyRewardPopup.show(false);
  };
  return (
    <SideButton ref={DailyRewardPopup.dailyRewardButtonKey.ref} onTap={open}>
      <img class={css.gift} src={QVThemes.url('gift_box.png')} alt="Daily reward" />
      {isWaiting && <i class={`${look.dot} ${css.dot}`} />}
    </SideButton>
  );
}
