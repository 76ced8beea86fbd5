import * as navigation from '../../../../platform/navigation/index.ts';
import * as steps from '../../../core/steps.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as GameAds from '../../adverts/GameAds/index.ts';
import * as ScreenTransition from '../../ScreenTransition.ts';
import * as NoAdsController from '../../store/NoAdsController.ts';
import * as FtueController from '../../tutorials/FtueController.ts';
import * as DailyChallengeController from '../DailyChallengeController/index.ts';
import type { DailyChallengeScreenState } from './DailyChallengeScreenState.ts';

/** From the last answer to the landing page, which shows what the solved puzzle has brought. */
export class Completion {
  constructor(private readonly screen: DailyChallengeScreenState) {}

  /** The last answer is found: it counts now, and what flies may still land. */
  begin(): void {
    const { screen } = this;
    const { isCompleting } = screen.passage;
    if (isCompleting.peek()) return;
    isCompleting.value = true;
    const { dcPuzzleData, puzzleComplete } = DailyChallengeController;
    const { puzzleTime, puzzleCashSpent } = dcPuzzleData;
    dcPuzzleData.puzzleTime = 0;
    puzzleComplete();
    TrackUtil.sendPuzzleTracking('clear', '', `${puzzleTime}_${puzzleCashSpent}`);
    GameAds.onPuzzleClearSendData('daily_puzzle', puzzleTime);
    // The way out asks for the answer; there is time until then.
    GameAds.forceCheckInterstitialAvailableLocal();
    screen.after(1000, () => this.leave());
  }

  private async leave(): Promise<void> {
    const { passage } = this.screen;
    const whenGridLeaves = passage.finish();
    FtueController.hideFtue(true);
    await whenGridLeaves;
    // An advert that is shown opens the landing page when it closes.
    if (isAdvertDue() && (await showAdvert())) return;
    this.screen.after(500, () => passage.whenOnTop(openLandingPage));
  }
}

function isAdvertDue(): boolean {
  const isWanted =
    DailyChallengeController.isEligibleForDCOptsExp() && GameAds.canShowInterstitialAds('daily_challenge');
  return isWanted && GameAds.isInterstitialAvailableLocal.peek();
}

async function showAdvert(): Promise<boolean> {
  const { isPendingRedirectToLandingScreen: isPending } = DailyChallengeController;
  NoAdsController.checkAndSetSurfacingOfNoAdsPopup('/DailyChallengeScreen');
  GameAds.sendITAvailableTracking(TrackUtil.getCurrentScreenTracking(), GameAds.getSecondsSinceInterstitial());
  isPending.value = true;
  const isShown = await steps.ask(() => GameAds.showInterstitialAds('daily_challenge', 'daily_challenge'), false);
  // Or a later advert would lead there.
  if (!isShown) isPending.value = false;
  return isShown;
}

export function openLandingPage(): void {
  navigation.replaceAll(ScreenTransition.dailyChallengeLandingScreenRoute());
}
