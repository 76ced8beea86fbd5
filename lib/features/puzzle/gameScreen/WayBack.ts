import * as navigation from '../../../../platform/navigation/index.ts';
import * as DailyChallengeController from '../../dailyChallenge/DailyChallengeController/index.ts';
import * as ScreenTransition from '../../ScreenTransition.ts';
import * as FtueV2Logic from '../../tutorials/FtueV2Logic.ts';
import type { GameScreenState } from './GameScreenState.ts';

/** Out of the puzzle, by the top bar's button or the phone's Back. */
export class WayBack {
  constructor(private readonly screen: GameScreenState) {
    screen.own(navigation.onBack(() => this.go({ isTapped: false })));
  }

  go({ isTapped }: { isTapped: boolean }): void {
    const { passage } = this.screen;
    if (!passage.canGoBack()) return;
    FtueV2Logic.hideSecondWordNudge();
    DailyChallengeController.checkAndSetRedirectFlowToBeShown();
    passage.goBack({ isTapped }, openScreenBefore);
  }
}

/** Back to where the player chose to play, unless the daily challenge is to come first. */
export function openScreenBefore(): void {
  if (DailyChallengeController.shouldForceRedirectToDCLandingOnGameBack()) {
    navigation.replaceAll(ScreenTransition.dailyChallengeLandingScreenRoute());
  } else if (!navigation.pop()) {
    navigation.replaceAll(ScreenTransition.llpScreenRoute());
  }
}
