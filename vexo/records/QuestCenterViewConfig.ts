// Not built yet.
import { bool, layout, listOf, may, type Of, real, text } from '../../platform/record.ts';
import * as BackToPuzzleModel from '../promotion/BackToPuzzleModel.ts';

/** How the quest centre looks where the servers don't style it: one for each game. Pictures are packaged with the app. */
export const QuestCenterViewConfig = layout({
  background: may('bg_color', listOf(real)),
  userCoinImageUrl: may('user_coin_image', text),
  dailyQuestToastEnabled: may('daily_quest_toast_enabled', bool),
  dqNormalButtonResource: may('dq_normal_button', text),
  backToPuzzleBg: may('back_to_puzzle_bg', listOf(real)),
  backToPuzzleButtonResource: may('back_to_puzzle_button', text),
});
export type QuestCenterViewConfig = Of<typeof QuestCenterViewConfig>;

/** What the screen's upper edge is painted with. Where there is a bar at the foot, it goes with that. */
export function getBackGroundColor({ background, backToPuzzleBg }: QuestCenterViewConfig): readonly number[] {
  return BackToPuzzleModel.shouldShowBackToPuzzleButton() && backToPuzzleBg.length > 0 ? backToPuzzleBg : background;
}
