import * as Log from '../../core/Log.ts';
import * as CustomRouteObserver from '../../game/CustomRouteObserver.ts';
import * as GameController from '../../game/GameController/index.ts';
import * as CustomToasterController from '../../widgets/CustomToasterController.ts';
import * as BasePopup from '../../widgets/popups/BasePopup.ts';
import * as WatchToEarnPopup from '../adverts/WatchToEarnPopup.ts';
import { greetWith, isPlayerBusy, whenFree } from '../attention.ts';
import * as NotifPermission from '../help/NotifPermission.ts';
import * as WisdomTournament from '../leaderboard/WisdomTournament.ts';
import { gameScreenState } from '../puzzle/gameScreen/GameScreen.ts';
import type { GameScreenState } from '../puzzle/gameScreen/GameScreenState.ts';
import { checkAndShowToaster } from '../puzzle/gameScreen/toasts.ts';
import * as HintLogic from '../puzzle/HintLogic/index.ts';
import * as VexoFeatures from '../quests/VexoFeatures.ts';
import * as WelcomeRewardLogic from '../rewards/WelcomeRewardLogic.ts';
import * as WelcomeRewardPopup from '../rewards/WelcomeRewardPopup.ts';
import * as RiverRace from '../riverRace/RiverRace.ts';
import { showPrivacyPopup } from '../settings/privacyPopups.ts';
import * as RateUsController from '../settings/rateUs/RateUsController.ts';
import * as DealPopup from '../store/DealPopup.ts';
import * as DealsLogic from '../store/DealsLogic/index.ts';
import * as NoAdsController from '../store/NoAdsController.ts';
import * as NoAdsPopup from '../store/NoAdsPopup.ts';
import * as FtueController from './FtueController.ts';
import * as gifts from './gifts.ts';

/*
 * Many features want the player's attention on the puzzle. Here they get it one at a time, the most urgent first. After
 * the first that has something to show, no other is asked, since asking may change what a feature offers next.
 */

/** Each tells whether it was due, and then it shows. */
const surfaces = {
  privacy: () => showPrivacyPopup(),
  notifications: () =>
    NotifPermission.isEligibleForNotifPermission && shown(NotifPermission.checkAndShowNativeNotifPopup),
  // Chosen only now: when the screen was opened, the words of the puzzle before still counted.
  tutorial: () => FtueController.checkAndSetFtueToBeShown() && shown(playTutorial),
  /** It was due on arrival, and something else lay over the screen. */
  missedTutorial: () => FtueController.isFtueToBeShown() && surfaces.tutorial(),
  tournamentEnd: () => greetWith(WisdomTournament.shouldShowEventEndPopup, WisdomTournament.showEndPopup),
  raceEnd: () => greetWith(RiverRace.shouldShowEndPopup, RiverRace.showEndPopup),
  tournamentStart: () => greetWith(WisdomTournament.shouldShowEventStartPopup, WisdomTournament.showStartPopup),
  raceStart: () => greetWith(RiverRace.canShowEventStartPopup, RiverRace.showStartPopup),
  noAds: () => greetWith(NoAdsController.shouldAutoSurfaceNoAdsPopup, NoAdsPopup.show),
  lightningDeal: () => greetWith(DealsLogic.shouldShowLightningDealPopup, DealPopup.show),
  reactivationDeal: () => greetWith(DealsLogic.shouldShowReactivationDealPopup, DealPopup.show),
  rateUs: () => greetWith(RateUsController.shouldAutoSurfaceRateUs, RateUsController.showRateUs),
  watchToEarn: () => WatchToEarnPopup.checkAndShow(),
  welcomeReward: () => greetWith(WelcomeRewardLogic.shouldShowWelcomeReward, WelcomeRewardPopup.show),
  windHint: () => gifts.shouldGrantBoostedWindHint() && shown(blowSoon),
};

type Surface = keyof typeof surfaces;

/** For a player who comes to the puzzle. */
const onArrival: readonly Surface[] = [
  'privacy',
  'notifications',
  'tutorial',
  'tournamentEnd',
  'raceEnd',
  'tournamentStart',
  'raceStart',
  'noAds',
  'lightningDeal',
  'reactivationDeal',
  'rateUs',
  'watchToEarn',
  'welcomeReward',
  'windHint',
];

/** What may interrupt the game, once something else has closed or an event has news. */
const betweenWords: readonly Surface[] = [
  'notifications',
  'missedTutorial',
  'tournamentEnd',
  'raceEnd',
  'tournamentStart',
  'windHint',
  'lightningDeal',
  'reactivationDeal',
];

function shown(show: () => unknown): true {
  show();
  return true;
}

/**
 * Soon shows what is due on the puzzle, if anything is. A puzzle screen that is still being loaded asks by itself when it
 * stands.
 */
export function checkAndAutoSurface({ forceSurfaceBetweenPuzzle = false } = {}): void {
  const screen = gameScreenState.peek();
  const ask = () => {
    // Another puzzle may have taken its place.
    if (gameScreenState.peek() !== screen) return;
    if (canAutoSurfaceOnGameScreen()) surface(forceSurfaceBetweenPuzzle ? betweenWords : onArrival);
    else Log.d('notif permission: cannot autosurface');
  };
  screen?.after(200, async () => {
    await screen.whenSeen;
    whenFree(screen, ask, () => isBusyHere(screen));
  });
}

/** Over a swipe, what comes would cost the player the word, and over a hint its letter. */
function isBusyHere(screen: GameScreenState): boolean {
  const { letters, hints } = screen.board.peek();
  return letters.swipe.line.peek() !== undefined || hints.isPlaying() || screen.isAdvertComing() || isPlayerBusy();
}

function canAutoSurfaceOnGameScreen(): boolean {
  if (CustomRouteObserver.screenName.peek() !== '/GameScreen') return false;
  if (GameController.isPuzzleCompleted() || BasePopup.getIsAnyPopupOpen()) return false;
  const isBusy = FtueController.showFtueOnScreen.peek() || RateUsController.isRateUsDrawerOpen.peek();
  return NotifPermission.isEligibleForNotifPermission || !isBusy;
}

function surface(order: readonly Surface[]): void {
  isWindHintWaiting = false;
  if (order.some((name) => surfaces[name]())) VexoFeatures.record.toastMessages = [];
  else {
    // Below a popup it couldn't be read. Whoever hasn't solved a puzzle yet has nothing to lose.
    if (GameController.puzzleData.currentPuzzle > 1) GameController.warnOfLoss();
    if (!greet()) checkAndShowToaster();
  }
  endPermissions();
}

/** A letter for a player who was away, if they get one. Below a popup they wouldn't see it come. */
function greet(): boolean {
  // Where nothing is left to show, the letter waits for the next puzzle.
  const stage = getStage();
  if (!stage || !GameController.normalHintButtonEnabled() || !gifts.checkShouldGrantNotifHint()) return false;
  HintLogic.normalHintAction(stage, 'notif');
  CustomToasterController.showToaster('Welcome! A letter has been revealed.');
  return true;
}

/** What a solved puzzle or its outro has allowed counts for this time only, whether it was used or not. */
function endPermissions(): void {
  RateUsController.canSurfaceRateUsOnPuzzleScreen.value = false;
  WelcomeRewardLogic.setCanSurfaceWelcomeRewardPopup(false);
  NoAdsController.canSurfaceNoAdsPopup.value = false;
  DealsLogic.isComingFromOutro.value = false;
}

/** Where hints play. */
const getStage = () => gameScreenState.peek()?.board.peek().hints;
const isScreenIn = () => gameScreenState.peek()?.passage.isLoadPuzzleAnimationDone.peek();

// On a screen that is still coming in, both wait until it plays them.

function playTutorial(): void {
  if (isScreenIn()) FtueController.triggerFtue('/GameScreen');
}

let isWindHintWaiting = false;

function blowSoon(): void {
  isWindHintWaiting = true;
  if (isScreenIn()) gameScreenState.peek()?.after(165, playWindHint);
}

/** The booster's wind, if it was its turn. */
export function playWindHint(): void {
  // Without the booster it would cost coins.
  const stage = getStage();
  if (stage && isWindHintWaiting && gifts.shouldGrantBoostedWindHint()) HintLogic.windHintAction(stage);
  isWindHintWaiting = false;
}
