import * as navigation from '../../../../platform/navigation/index.ts';
import * as Log from '../../../core/Log.ts';
import * as steps from '../../../core/steps.ts';
import * as Track from '../../../core/tracking/Track/index.ts';
import * as Util from '../../../core/Util/index.ts';
import * as EconomySpecific from '../../../game/EconomySpecific.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as LLPController from '../../../game/LLPController/index.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import { above } from '../../above.ts';
import * as GameAds from '../../adverts/GameAds/index.ts';
import * as W2eOutro from '../../adverts/W2eOutro.ts';
import * as StampCollectionController from '../../collection/StampCollectionController/index.ts';
import * as OutroScreen from '../../journey/outro/OutroScreen.ts';
import * as WisdomTournament from '../../leaderboard/WisdomTournament.ts';
import * as RiverRace from '../../riverRace/RiverRace.ts';
import * as ScreenTransition from '../../ScreenTransition.ts';
import * as NoAdsController from '../../store/NoAdsController.ts';
import { purchaseOverlay } from '../../store/purchaseOverlay.ts';
import * as FtueController from '../../tutorials/FtueController.ts';
import { gameScreenState } from './GameScreen.ts';
import type { GameScreenState } from './GameScreenState.ts';

const SURFACED = 'main_puzzle_intl_surfacing';

/** From the last answer to the outro: nothing that the player does may come between. */
export class Completion {
  constructor(private readonly screen: GameScreenState) {}

  /** The last answer is found; what flies may still land. */
  begin(): void {
    const { screen } = this;
    const { isCompleting } = screen.passage;
    if (isCompleting.peek()) return;
    isCompleting.value = true;
    const seconds = GameController.puzzleData.puzzleTime;
    GameController.resetPuzzleTime();
    const landing = GameController.isPuzzleEligibleForCoreLoopChanges.peek() ? 2000 : 1000;
    const board = screen.board.peek();
    // The outro asks for the answer; there is time until then.
    board.onceShown(W2eOutro.isAdsAvailable);
    // The wait ends with the puzzle, where another one takes its place.
    board.after(Math.max(landing, screen.rewards.timeLeft()), () => {
      // While this screen fades, the next one may be at the same puzzle.
      if (gameScreenState.peek() !== screen) return;
      this.trackClear(seconds);
      this.triggerOutroFlow();
    });
  }

  private trackClear(seconds: number): void {
    const { wisdomScore, currentLevelWisdomScore, puzzleCashSpent } = GameController.puzzleData;
    TrackUtil.sendPuzzleTracking(
      'clear',
      `${wisdomScore + currentLevelWisdomScore}_${currentLevelWisdomScore}`,
      `${seconds}_${puzzleCashSpent}`,
      String(EconomySpecific.getTotalEconomyValue()),
    );
    Track.trackCounterImmediate('clear', GameController.getCurrentLevelShown());
    GameAds.onPuzzleClearSendData('main_puzzle', seconds);
  }

  private triggerOutroFlow(): void {
    const { screen } = this;
    purchaseOverlay.peek()?.close();
    // While the solved puzzle is still the current one.
    const events = {
      shouldShowEventsUI: WisdomTournament.shouldShowEventsUI(),
      shouldShowRiverRaceUI: RiverRace.getIsEventStartedOnClient(),
      shouldShowW2eOutro: W2eOutro.shouldShowW2eOutro(),
    };
    const whenGridLeaves = screen.passage.finish();
    screen.showOutro.value = true;
    FtueController.hideFtue(true);
    above.completePuzzle();
    const parameters = {
      ...events,
      isAlreadyPlayedPuzzle: false,
      puzzleGridCenter: Util.getMidPositions(screen.board.peek().letterMatrixKey),
      isInStampVariant: StampCollectionController.isValidExperiment(),
      stampCollectedCountryCode: getStampCountry(),
    };
    this.handOver(parameters, whenGridLeaves);
    const isVideoOffered = events.shouldShowW2eOutro ? 'yes' : 'no';
    TrackUtil.sendDialogTracking('outro', 'view', isVideoOffered, GameController.getFoundWordsTracking());
  }

  private async handOver(parameters: OutroScreen.Parameters, whenGridLeaves: Promise<void>): Promise<void> {
    GameAds.forceCheckInterstitialAvailableLocal();
    GameAds.sendITAvailableTracking(TrackUtil.getCurrentScreenTracking(), GameAds.getSecondsSinceInterstitial());
    await whenGridLeaves;
    const isSurfaced = GameAds.isEligibleForInterstitialSurfacingExp() && GameAds.canShowInterstitialAds(SURFACED);
    if (isSurfaced && GameAds.isInterstitialAvailableLocal.peek()) {
      NoAdsController.checkAndSetSurfacingOfNoAdsPopup('/OutroScreen');
      OutroScreen.storeOutroScreenRouteParameters(parameters);
      // An advert that is shown opens the outro when it closes. One that is refused at once leaves the grid its way.
      if (await steps.ask(() => GameAds.showInterstitialAds('puzzle', SURFACED), false)) return;
    }
    this.screen.after(900, () => this.openOutro(parameters));
  }

  /** Opens the outro in the puzzle's place, unless another has taken that place. */
  private openOutro(parameters: OutroScreen.Parameters): void {
    this.screen.passage.whenOnTop(() => {
      if (gameScreenState.peek() === this.screen) navigation.replace(ScreenTransition.outroScreenRoute(parameters));
    });
  }
}

/** The code of the puzzle's country, if that has a stamp. */
function getStampCountry(): string {
  const country = LLPController.getActiveCountry(GameController.currentLevelToShow.peek());
  const code = LLPController.getCurrentCountryCode(country);
  const stamp = StampCollectionController.isStampPresentForCountryCode(code) ? code : '';
  Log.d(`stamps: current country code ${code} ${stamp}`);
  return stamp;
}
