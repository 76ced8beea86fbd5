import { computed, signal } from '@preact/signals';
import { afterFrame } from '../../../../platform/clock.ts';
import * as navigation from '../../../../platform/navigation/index.ts';
import { Owner } from '../../../../platform/Owner.ts';
import { ViewKey } from '../../../../platform/ViewKey.ts';
import * as Log from '../../../core/Log.ts';
import * as CustomRouteObserver from '../../../game/CustomRouteObserver.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as SoundController from '../../../game/SoundController.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as GameAds from '../../adverts/GameAds/index.ts';
import * as DailyChallengeController from '../../dailyChallenge/DailyChallengeController/index.ts';
import { afterEnd } from '../../leaderboard/events/afterEnd.ts';
import * as WisdomTournament from '../../leaderboard/WisdomTournament.ts';
import * as RiverRace from '../../riverRace/RiverRace.ts';
import * as ScreenTransition from '../../ScreenTransition.ts';
import * as AutoSurfacingController from '../../tutorials/AutoSurfacingController.ts';
import * as ButtonNudgeLogic from '../../tutorials/ButtonNudgeLogic.ts';
import * as FtueController from '../../tutorials/FtueController.ts';
import * as FtueV2Logic from '../../tutorials/FtueV2Logic.ts';
import { Board } from '../board/Board.ts';
import { formWord } from '../board/outcomes.ts';
import * as HintLogic from '../HintLogic/index.ts';
import * as PuzzleGratificationLogic from '../PuzzleGratificationLogic.ts';
import { Passage } from '../screen/Passage.ts';
import { Completion } from './Completion.ts';
import { gameScreenState, refreshGameScreen } from './GameScreen.ts';
import { GameScreenAnimations } from './GameScreenAnimations.ts';
import { MainPuzzle } from './MainPuzzle.ts';
import { Rewards } from './Rewards.ts';
import { openScreenBefore } from './wayBack.ts';

/** What each part of the screen is drawn from. */
export interface Shown {
  screen: GameScreenState;
  board: Board;
}

/** One visit to the puzzle screen. */
export class GameScreenState extends Owner {
  /** The first screen of all is drawn before the loading bar is full. */
  readonly whenSeen = navigation.current()?.mayEnter;
  readonly passage = new Passage(this, '/GameScreen');
  readonly animations = new GameScreenAnimations(this);
  readonly rewards = new Rewards(this);
  readonly completion = new Completion(this);

  readonly isTouchable = computed(() => this.passage.isTouchable(this.board.value));
  /** The solved puzzle is handed over to the outro. */
  readonly showOutro = signal(false);
  readonly showProgressRestoreScreen = signal(false);
  readonly showRiverRaceUI = signal(RiverRace.shouldShowEventsUiOnPuzzleScreen());
  readonly wisdomTournamentPuzzleScore = signal(WisdomTournament.getCurrentPuzzleScore());
  readonly riverRacePuzzleScore = signal(RiverRace.getPuzzleScore());
  /** The rotate button has just been won. */
  readonly playRotateScaleInAnimation: boolean;

  readonly riverRaceScoreHolderWheelKey = new ViewKey('rrHolder_key');

  /** Another one when a restored progress takes the puzzle's place. */
  readonly board;

  constructor() {
    super();
    this.register(gameScreenState);
    PuzzleGratificationLogic.restartTimer();
    this.board = signal(this.loadBoard());
    this.playRotateScaleInAnimation = FtueV2Logic.checkAndMarkRotateScaleAnim();
    ButtonNudgeLogic.sendButtonNudgeTracking();
    afterEnd(WisdomTournament.wisdomTournamentEventObj, this, refreshGameScreen);
    AutoSurfacingController.checkAndAutoSurface();
    this.own(navigation.onBack(() => this.goBack({ isTapped: false })));
    this.own(afterFrame(() => this.enter()));
  }

  /** Loads the puzzle anew while the screen stays. If its content isn't there yet, a loading screen takes over. */
  initPuzzle(): void {
    if (!GameController.isPuzzleThere()) {
      navigation.replaceAll(ScreenTransition.gameScreenRoute());
      return;
    }
    GameController.resetLineColorsNotSelected();
    // They have left letters that go now.
    this.rewards.flying.value = [];
    this.board.peek().dispose();
    this.passage.isCompleting.value = false;
    this.board.value = this.loadBoard();
  }

  private loadBoard(): Board {
    GameController.loadPuzzle();
    // A damaged save may tell of words that this puzzle doesn't have.
    const isForeign = GameController.isPuzzleCompleted() && !GameController.areAllWordsFound();
    GameController.setCurrPuzzleWindHintsVal(isForeign);
    if (isForeign) GameController.resetPuzzleData();
    GameController.updateCurrentLevelShown();
    trackView();
    GameController.resetPuzzleCashSpent();
    GameController.checkAndSetShouldShowBonusWordDotNotif();
    GameAds.isEligibleToSeeW2eIcon.value = GameAds.getIsW2eUnlocked();
    const board = new Board(new MainPuzzle(this));
    this.own(() => board.dispose());
    board.after(250, async () => {
      await this.whenSeen;
      if (board.isDisposed) return;
      // The player had left, or closed the app, while a hint was about to finish a word, or on the solved puzzle.
      for (const cells of HintLogic.getWholeWords()) formWord(board, cells);
      if (GameController.getTotalWords() > 0 && GameController.isPuzzleCompleted()) this.completion.begin();
      else if (FtueController.isFirstPuzzleFtueToBePlayed()) FtueController.triggerFtue('/GameScreen');
    });
    return board;
  }

  /** An advert is about to come with the puzzle. */
  isAdvertComing(): boolean {
    return !this.passage.hasBegun && findDueAdvert() !== undefined;
  }

  private async enter(): Promise<void> {
    GameAds.forceCheckInterstitialAvailableLocal();
    await this.passage.enter(showAdvertOrOpen, this.whenSeen);
    // What comes by itself waits for the end of an advert, and then brings the tutorial, too.
    if (this.passage.isCompleting.peek() || GameAds.isAdvertOpen.peek()) return;
    if (FtueController.checkAndSetFtueToBeShown()) FtueController.triggerFtue('/GameScreen');
    else AutoSurfacingController.playWindHint();
  }

  goBack({ isTapped }: { isTapped: boolean }): void {
    if (!this.passage.canGoBack()) return;
    FtueV2Logic.hideSecondWordNudge();
    DailyChallengeController.checkAndSetRedirectFlowToBeShown();
    this.passage.goBack({ isTapped }, openScreenBefore);
  }
}

function trackView(): void {
  const hidden = GameController.hiddenWordsList.peek().length > 0 ? 'Y' : 'N';
  const rules = GameController.isPuzzleEligibleForCoreLoopChanges.peek() ? 'A' : hidden;
  TrackUtil.sendPuzzleTracking('view', rules, TrackUtil.getGForDailyChallengeScreen());
  TrackUtil.sendDialogTracking('puzzle', 'view', '', TrackUtil.getLastScreenTracking());
}

/** An advert that is due comes with the puzzle if there is one by then; otherwise the puzzle's own sound. */
function showAdvertOrOpen(): void {
  const due = findDueAdvert();
  if (due && GameAds.isInterstitialAvailableLocal.peek()) {
    GameAds.showInterstitialAds(due === 'main_puzzle' ? 'puzzle' : due, due);
  } else {
    if (due) Log.d('interstitial log: interstitial not available');
    SoundController.playSound('puzzle_screen_open.mp3');
  }
  if (isFromOutro()) GameAds.checkToShowBannerAds('/GameScreen');
}

function findDueAdvert(): 'main_puzzle' | 'daily_challenge' | undefined {
  const { canShowInterstitialAds } = GameAds;
  const isBetweenPuzzles = isFromOutro() && !GameAds.isEligibleForInterstitialSurfacingExp();
  if (isBetweenPuzzles && canShowInterstitialAds('main_puzzle')) return 'main_puzzle';
  if (!DailyChallengeController.isEligibleForDCOptsExp() && canShowInterstitialAds('daily_challenge')) {
    return 'daily_challenge';
  }
}

const isFromOutro = () => CustomRouteObserver.lastScreenName.peek() === '/OutroScreen';
