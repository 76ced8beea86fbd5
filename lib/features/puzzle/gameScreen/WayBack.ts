import * as navigation from '../../../../platform/navigation/index.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as SoundController from '../../../game/SoundController.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as SpamTapHandler from '../../../widgets/SpamTapHandler.ts';
import * as DailyChallengeController from '../../dailyChallenge/DailyChallengeController/index.ts';
import * as ScreenTransition from '../../ScreenTransition.ts';
import * as FtueV2Logic from '../../tutorials/FtueV2Logic.ts';
import * as GameScreen from './GameScreen.ts';
import type { GameScreenState } from './GameScreenState.ts';

/** Out of the puzzle, by the top bar's button or the phone's Back. */
export class WayBack {
  private isLeaving = false;

  constructor(private readonly screen: GameScreenState) {
    screen.own(
      navigation.onBack(() => {
        this.go({ isTapped: false });
        return 'handled';
      }),
    );
  }

  go({ isTapped }: { isTapped: boolean }): void {
    const { screen } = this;
    if (this.isLeaving || screen.isCompleting.peek() || !GameScreen.isPuzzleScreenVisible()) return;
    if (SpamTapHandler.disableTouches) return;
    this.isLeaving = true;
    FtueV2Logic.hideSecondWordNudge();
    DailyChallengeController.checkAndSetRedirectFlowToBeShown();
    if (isTapped) SoundController.playSound('button_tap.mp3');
    GameController.setLastGameActionTime();
    TrackUtil.sendPuzzleTracking('back');
    screen.leave(false);
    screen.allowScreenTouch.value = false;
    // First the puzzle fades.
    screen.after(250, () => {
      if (navigation.current()?.name === '/GameScreen') openScreenBefore();
      else this.stay();
    });
  }

  /** Another page has opened meanwhile; behind it, the puzzle is to be there again. */
  private stay(): void {
    this.isLeaving = false;
    this.screen.animations.loadPuzzleController.reverse();
    this.screen.allowScreenTouch.value = true;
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
