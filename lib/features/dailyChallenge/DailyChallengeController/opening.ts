import * as navigation from '../../../../platform/navigation/index.ts';
import * as Util from '../../../core/Util/index.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as CustomToasterController from '../../../widgets/CustomToasterController.ts';
import { above } from '../../above.ts';
import * as ScreenTransition from '../../ScreenTransition.ts';
import * as DailyChallengeContent from '../DailyChallengeContent.ts';
import { dcPuzzleData } from '../DailyChallengePuzzleData.ts';
import * as DCStreakLogic from '../DCStreakLogic/index.ts';
import {
  checkAndUpdateDCState,
  getShowNewTag,
  getStateTrackingString,
  isDailyChallengeCompletedForToday,
  isUserOnEOCOfDailyChallenge,
} from './challenge.ts';
import { getTimeTillNextDailyChallenge, isDayOver } from './day.ts';
import { markDailyChallengeGameScreenFtueDone, showDailyChallengeGameScreenFtue } from './tutorials.ts';

/** Opens today's puzzle, by way of its loading screen if asked to, or says why it can't be played. */
export function openDailyChallenge({ viaLoading }: { viaLoading: boolean }): void {
  if (above.beginNextDay()) return;
  if (isUserOnEOCOfDailyChallenge()) CustomToasterController.showToaster('New challenges are on their way!');
  else if (isDailyChallengeCompletedForToday()) {
    const time = getTimeTillNextDailyChallenge();
    const countdown = time < 0 ? '00:00:00' : Util.getFormattedTime(time);
    CustomToasterController.showToaster(`Next challenge unlocks in ${countdown}`);
  } else if (DCStreakLogic.shouldShowAnyStreakOrShieldOverlay()) {
    // The landing page shows what has become of the streak.
    navigation.replaceAll(ScreenTransition.dailyChallengeLandingScreenRoute());
  } else if (isPuzzleThere()) openPuzzle(viaLoading);
  else CustomToasterController.showToaster('Challenge is not ready yet!');
}

function isPuzzleThere(): boolean {
  // The new day begins when its content has come, and takes the old puzzle away.
  if (isDayOver()) return false;
  if (DailyChallengeContent.isTodaysPuzzleLoaded()) return true;
  const { currentDailyChallengeId: today } = dcPuzzleData;
  TrackUtil.sendTracking('debug', 'daily_challenge', 'puzzle_not_loaded', today, getStateTrackingString());
  return DailyChallengeContent.loadPuzzle(today);
}

function openPuzzle(viaLoading: boolean): void {
  if (showDailyChallengeGameScreenFtue()) markDailyChallengeGameScreenFtueDone();
  const { dailyChallengeLoadingScreenRoute, dailyChallengeScreenRoute } = ScreenTransition;
  navigation.replaceAll(viaLoading ? dailyChallengeLoadingScreenRoute() : dailyChallengeScreenRoute());
  checkAndUpdateDCState(getShowNewTag() ? 'opened' : 'reopened');
  GameController.saveData();
}
