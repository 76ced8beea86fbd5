import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as DailyChallengeController from '../DailyChallengeController/index.ts';
import { getDueOverlay } from './overlays.ts';
import { streak } from './record.ts';
import { isValidDCStreakExperiment, userHasShield } from './streak.ts';

/* What players read about their streak, and rows tell. */

/** It is high time for today's challenge: its last four hours have begun. */
export function isLate(): boolean {
  return DailyChallengeController.getTimeTillNextDailyChallenge() < 4 * 60 * 60;
}

/** On the landing page of the main puzzles. */
export function getCopyForLLPDCBar(): string {
  if (DailyChallengeController.isUserOnEOCOfDailyChallenge()) return 'Stay tuned for new puzzles!';
  if (getDueOverlay() === 'restore') return "Don't lose this fab streak!";
  if (streak.value === 0) return 'Keep your streak up by playing every day!';
  if (DailyChallengeController.isDailyChallengeCompletedForToday()) {
    return 'Play Daily Challenge everyday and raise your streak!';
  }
  return isLate()
    ? "Solve today's quote now before you lose your streak!"
    : "Solve today's Daily Challenge and keep the streak going!";
}

/** Above the button of the challenge's own page, once there is a streak. */
export function getCopyForDCLanding(): string {
  if (!DailyChallengeController.isDailyChallengeCompletedForToday()) {
    return "Complete today's quote and raise your streak!";
  }
  return streak.value === 1
    ? 'Play Daily Challenge everyday to raise your streak!'
    : "Come back tomorrow, don't let that streak break!";
}

function isShieldEquippedForTracking(): string {
  return userHasShield() ? 'Y' : 'N';
}

export function speciesForDCLandingView(): string {
  return [streak.peek(), isShieldEquippedForTracking(), TrackUtil.getLastScreenTracking()].join('_');
}

/** The player sees the landing page, and on it the streak. */
export function checkAndSendDCStreakBannerTracking(): void {
  if (!isValidDCStreakExperiment() || !DailyChallengeController.canUserPlayDailyChallenge()) return;
  TrackUtil.sendRuntimeTracking('dc_streak_banner', 'view', `${streak.peek()}`, isShieldEquippedForTracking());
}
