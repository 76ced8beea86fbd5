// Not built yet.
import { signal } from '@preact/signals';

export type POPUPS =
  | 'BONUS_WORD_POPUP'
  | 'CCPA_ACCOUNT_LOCKED_POPUP'
  | 'CCPA_OPT_OUT_DISCLAIMER_POPUP'
  | 'CCPA_PRIVACY_POLICY_POPUP'
  | 'DAILY_REWARD_POPUP'
  | 'LEADERBOARD_POPUP'
  | 'LIGHTNING_DEAL_POPUP'
  | 'MAGIC_POPUP'
  | 'NO_ADS_POPUP'
  | 'PROFILE_POPUP'
  | 'REACTIVATION_DEAL_POPUP'
  | 'RIVER_RACE_END_POPUP'
  | 'RIVER_RACE_FRAME_INFO_POPUP'
  | 'RIVER_RACE_START_POPUP'
  | 'SETTINGS_POPUP'
  | 'W2E_INFO_POPUP'
  | 'WATCH_TO_EARN_POPUP'
  | 'WELCOME_BACK_REWARD_POPUP';

/** The last one is on top. */
export const openPopups = signal<readonly POPUPS[]>([]);

export function resetOpenPopups(): void {}

export function getIsAnyPopupOpen(): boolean {
  return openPopups.value.length > 0;
}
