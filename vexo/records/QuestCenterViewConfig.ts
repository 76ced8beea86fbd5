import { bool, int, layout, listOf, may, type Of, real, text } from '../../platform/record.ts';
import * as BackToPuzzleModel from '../promotion/BackToPuzzleModel.ts';

/** Red, green and blue up to 255, and the opacity up to 1; none at all where the game doesn't need it. */
const colour = listOf(real);
/** Of those that the app is packaged with. */
const picture = text;

/** How the quest centre looks where the servers don't style it: one for each game. */
export const QuestCenterViewConfig = layout({
  gameName: may('game_name', text),
  gameIcon: may('game_icon', picture),
  background: may('bg_color', colour),
  coinBackground: may('coin_bg_color', colour),
  coinTextColor: may('coin_text_color', colour),
  regularQuestWidgetBackground: may('quest_bg', colour),
  /** For quests of the maker's other games. */
  splQuestWidgetBackground: may('quest_bg_spl', colour),
  /** The button's face, by what a tap does: claim, lead somewhere, or say what to do. */
  unclaimedButtonResource: may('unclaimed_button', picture),
  claimedButtonResource: may('claimed_button', picture),
  normalButtonResource: may('normal_button', picture),
  backImageUrl: may('back_image', picture),
  /** Beside and above it, in hundredths of the screen. */
  backImageSpacing: may('back_image_spacing', listOf(int)),
  userCoinImageUrl: may('user_coin_image', picture),
  rewardCoinImageUrl: may('reward_coin_image', picture),
  qcIcon: may('qc_icon', picture),
  /** Of a button without a picture, as a part of a quest's height. */
  normalBtnRadius: may('normal_btn_radius', real),
  btnRewardFontSize: may('btn_reward_font_size', real),
  progressBarEmptyColor: may('progress_bar_empty_color', colour),
  progressBarFillColor: may('progress_bar_fill_color', colour),
  dailyQuestToastEnabled: may('daily_quest_toast_enabled', bool),
  dailyQuestBackGroundColor: may('daily_quest_color', colour),
  dailyQuestLockedQuestColor: may('daily_quest_locked_quest_color', colour),
  dailyQuestHeaderCalendarImageUrl: may('daily_quest_description_calendar', picture),
  dailyQuestHeaderClockImageUrl: may('daily_quest_description_clock', picture),
  dailyQuestLockedQuestlockAnimationImageUrl: may('daily_quest_lock_anim_gif', text),
  dailyQuestLockedQuestTimerAnimationImageUrl: may('daily_quest_lock_clock_gif', text),
  dailyQuestTimeRemainingColor: may('daily_quest_time_remaining_color', colour),
  redirectionQuestTextColor: may('redirection_quest_text_color', colour),
  questListViewBackGroundColor: may('quest_list_bg_color', colour),
  shouldShowQuestListBoxShadow: may('quest_list_box_shadow', bool),
  /** For quests that ask to let advertisers know the player. */
  trackingQuestsBackgroundColor: may('quest_bg_tracking_quests', colour),
  dqNormalButtonResource: may('dq_normal_button', picture),
  dailyQuestLockImageUrl: may('daily_quest_lock_image', picture),
  shouldShowDQLockTimer: may('daily_quest_unlock_timer_shown', bool),
  backToPuzzleBg: may('back_to_puzzle_bg', colour),
  backToPuzzleButtonResource: may('back_to_puzzle_button', picture),
  buttonFeedback: may('button_feedback', bool),
});
export type QuestCenterViewConfig = Of<typeof QuestCenterViewConfig>;

/** What the screen's upper edge is painted with. Where there is a bar at the foot, it goes with that. */
export function getBackGroundColor({ background, backToPuzzleBg }: QuestCenterViewConfig): readonly number[] {
  return BackToPuzzleModel.shouldShowBackToPuzzleButton() && backToPuzzleBg.length > 0 ? backToPuzzleBg : background;
}
