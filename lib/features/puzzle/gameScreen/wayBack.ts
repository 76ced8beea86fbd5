import * as navigation from '../../../../platform/navigation/index.ts';
import { mayGreet } from '../../attention.ts';
import * as DailyChallengeController from '../../dailyChallenge/DailyChallengeController/index.ts';
import * as ScreenTransition from '../../ScreenTransition.ts';

/** Back to where the player chose to play, unless the daily challenge is to come first. */
export function openScreenBefore(): void {
  if (mayGreet() && DailyChallengeController.shouldForceRedirectToDCLandingOnGameBack()) {
    navigation.replaceAll(ScreenTransition.dailyChallengeLandingScreenRoute());
  } else if (!navigation.pop()) {
    navigation.replaceAll(ScreenTransition.llpScreenRoute());
  }
}
