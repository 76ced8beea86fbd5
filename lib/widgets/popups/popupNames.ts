import { openPopups } from './BasePopup.ts';

/** Every popup, and what the rows call it. Some have no name there. */
export const popupNames = {
  BONUS_WORD_POPUP: 'bonus_word_popup',
  CCPA_ACCOUNT_LOCKED_POPUP: 'ccpa_account_locked_popup',
  CCPA_OPT_OUT_DISCLAIMER_POPUP: 'ccpa_opt_out_disclaimer_popup',
  CCPA_PRIVACY_POLICY_POPUP: 'ccpa_privacy_policy_popup',
  DAILY_REWARD_POPUP: 'daily_reward_popup',
  LEADERBOARD_POPUP: 'leaderboard_popup',
  LETTER_HUNT_RULES_POPUP: '',
  LIGHTNING_DEAL_POPUP: '',
  MAGIC_POPUP: 'magicPopup',
  NO_ADS_POPUP: 'no_ads_popup',
  PROFILE_POPUP: 'profile_popup',
  QUIT_ROUND_POPUP: '',
  REACTIVATION_DEAL_POPUP: '',
  RIVER_RACE_END_POPUP: 'rr_end_popup',
  RIVER_RACE_FRAME_INFO_POPUP: 'rr_frame_info_popup',
  RIVER_RACE_START_POPUP: 'rr_start_popup',
  SETTINGS_POPUP: 'settings_popup',
  SPELLING_RESULT_POPUP: '',
  SPELLING_RULES_POPUP: '',
  TEAM_ALERT_POPUP: '',
  TEAM_HOW_TO_PLAY_POPUP: '',
  W2E_INFO_POPUP: 'w2e_info_popup',
  WATCH_TO_EARN_POPUP: 'w2e_popup',
  WELCOME_BACK_REWARD_POPUP: '',
} as const;

/** The popup on top, as the rows call it. */
export function getCurrentPopupTracking(): string {
  const top = openPopups.peek().at(-1);
  return top ? popupNames[top] : '';
}
