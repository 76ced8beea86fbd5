import * as navigation from '../../../../platform/navigation/index.ts';
import * as GameEconomy from '../../../core/GameEconomy/index.ts';
import * as steps from '../../../core/steps.ts';
import * as Util from '../../../core/Util/index.ts';
import * as SoundController from '../../../game/SoundController.ts';
import * as CustomToasterController from '../../../widgets/CustomToasterController.ts';
import * as DailyChallengeController from '../../dailyChallenge/DailyChallengeController/index.ts';
import * as GameScreen from '../../puzzle/gameScreen/GameScreen.ts';
import * as VexoFeatures from '../../quests/VexoFeatures.ts';
import * as ScreenTransition from '../../ScreenTransition.ts';
import * as CoinGrantAnimation from '../../store/CoinGrantAnimation.ts';
import * as ButtonNudgeLogic from '../../tutorials/ButtonNudgeLogic.ts';
import * as W2eOutro from '../W2eOutro.ts';
import * as WatchToEarnPopup from '../WatchToEarnPopup.ts';
import { ask, call, noteEnd } from './mediation.ts';
import { record, rewardCoins, shouldRedirectToOutroAfterInterstitial } from './state.ts';
import { sendGameAdTracking } from './tracking.ts';
import { takeVideo } from './videos.ts';

/* An advert has gone: the game goes on. */

/** Closed, or never seen. */
export function interstitialAdClosed(): void {
  end('interstitial');
  leadOn();
}

/** To where the advert has kept the player from. */
export function leadOn(): void {
  if (shouldRedirectToOutroAfterInterstitial.peek()) {
    shouldRedirectToOutroAfterInterstitial.value = false;
    // An advert that came late finds the player further on.
    if (GameScreen.isOutroShown()) navigation.replaceAll(ScreenTransition.outroScreenRouteWithOldParams());
  } else if (DailyChallengeController.isPendingRedirectToLandingScreen.peek()) {
    DailyChallengeController.isPendingRedirectToLandingScreen.value = false;
    navigation.replaceAll(ScreenTransition.dailyChallengeLandingScreenRoute());
  }
}

function end(kind: 'interstitial' | 'w2e'): void {
  noteEnd();
  if (Util.isIOS()) SoundController.resumeBgMusic();
  sendGameAdTracking(kind, 'close');
}

/** Closed before its end, or never seen. */
export function rewardedVideoClosed(): void {
  const { onClose } = takeVideo();
  call('setQVRewardedPlayStarted', { val: false });
  steps.run(
    () => onClose?.(false),
    () => end('w2e'),
  );
}

/** Watched to its end. What the game hasn't started pays nothing, and the rest pays once, however often this is told. */
export async function grantVideoReward(): Promise<void> {
  const isStarted = ask('getQVRewardedPlayStarted');
  call('setQVRewardedPlayStarted', { val: false });
  if (!(await isStarted)) return;
  const { screen, onClose } = takeVideo();
  steps.run(
    () => onClose?.(true),
    () => pay(screen),
    () => end('w2e'),
  );
}

let isLastPaid = false;

/** The game ended while a watched video was still open. From then on, what the save says is of this game's own. */
export function payLastVideo(): void {
  if (isLastPaid) return;
  isLastPaid = true;
  const { unpaidVideo } = record;
  record.unpaidVideo = '';
  if (unpaidVideo) pay(unpaidVideo);
}

function pay(screen?: string): void {
  if (screen === '/OutroScreen') payOutro();
  else payCoins();
}

function payOutro(): void {
  W2eOutro.grantW2eOutroReward();
  if (W2eOutro.dqFlagForW2e !== 0) countForQuests();
}

function payCoins(): void {
  const coins = rewardCoins.peek();
  // A full wallet takes none of them, and says so itself.
  const arePaid = GameEconomy.hasRoomFor(coins);
  steps.run(
    countForQuests,
    () => arePaid && playCoins(coins),
    ButtonNudgeLogic.resetW2eTimer,
    () => GameEconomy.addCash(coins, 'w2e'),
    () => arePaid && CustomToasterController.showToaster(`Congratulations! ${coins} coins have been added`),
  );
}

function countForQuests(): void {
  VexoFeatures.checkAndIncDailyVideosWatchedCount();
  VexoFeatures.updateAllQuests();
}

function playCoins(coins: number): void {
  if (WatchToEarnPopup.playCoins(coins)) return;
  // Not where a store of the app's own lies over the puzzle.
  const page = navigation.current()?.name;
  if (page === '/GameScreen' || page === '/DailyChallengeScreen') {
    CoinGrantAnimation.playAnimation(coins, 'w2e');
  }
}
