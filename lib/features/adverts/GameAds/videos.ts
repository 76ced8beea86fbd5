import * as ExperimentManager from '../../../core/experiments/ExperimentManager.ts';
import * as GameEconomy from '../../../core/GameEconomy/index.ts';
import * as steps from '../../../core/steps.ts';
import * as Util from '../../../core/Util/index.ts';
import * as CustomRouteObserver from '../../../game/CustomRouteObserver.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as SoundController from '../../../game/SoundController.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as CustomToasterController from '../../../widgets/CustomToasterController.ts';
import * as BasePopup from '../../../widgets/popups/BasePopup.ts';
import * as NoAdsController from '../../store/NoAdsController.ts';
import * as StoreLogic from '../../store/StoreLogic.ts';
import * as W2EInfoPopup from '../W2EInfoPopup.ts';
import * as W2eOutro from '../W2eOutro.ts';
import { ask, call, show } from './mediation.ts';
import { payLastVideo } from './outcomes.ts';
import { getOrderedPlacementForVideo, getVideoRequest } from './placements.ts';
import { timeForW2eReset, w2eUnlockPuzzle, w2eVideosLimit, w2eWalletBallanceThreshold } from './settings.ts';
import {
  isAdvertOpen,
  isEligibleToSeeW2eIcon,
  isInTest,
  isW2eAddAvailableLocal,
  isW2eLimitReached,
  record,
} from './state.ts';

/* Adverts that pay coins to whoever watches them to their end. */

interface Video {
  /** Where it was asked for. */
  screen: string;
  /** Hears whether it was watched to its end. */
  onClose?: ((isWatched: boolean) => void) | undefined;
}

/** The one that plays. */
let video: Video | undefined;

/** Once unlocked, they stay so. */
export function checkAndUnlockW2e(): void {
  if (!isInTest('taviq_w2e')) return;
  const isPoor = GameEconomy.cash.peek() < w2eWalletBallanceThreshold;
  record.isW2eUnlocked ||= isPoor || GameController.getCurrentPuzzleLevel() >= w2eUnlockPuzzle;
}

export function noteLoadedVideo(placement: string): void {
  if (getOrderedPlacementForVideo().includes(placement)) isW2eAddAvailableLocal.value++;
}

// Only so many can be watched in a time that begins with the first.

/** In seconds; below 0 when it is over. That holds as well for a time that a wrong clock has put into the future. */
function getTimeLeftForW2eReset(): number {
  const elapsed = Util.getCurrentTimestamp() - record.firstW2eStartTimestamp;
  return elapsed < 0 ? -1 : 60 * timeForW2eReset - elapsed;
}

/** Each second: also a game that was asleep notices that the time is over. */
export function checkAndRefreshState(): void {
  isW2eLimitReached.value = record.w2eViewedCount >= w2eVideosLimit && getTimeLeftForW2eReset() > 0;
}

function countVideo(): void {
  if (getTimeLeftForW2eReset() < 0) {
    record.firstW2eStartTimestamp = Util.getCurrentTimestamp();
    record.w2eViewedCount = 0;
  }
  record.w2eViewedCount++;
  checkAndRefreshState();
  GameController.saveData();
}

// What the player does.

const refusals = {
  offline: () => 'Unable to load the video. Check your internet connection and try again!',
  oov: () => `More videos available in ${Util.getFormattedTime(getTimeLeftForW2eReset())}`,
  not_available: () => 'No videos available. Please try after some time.',
};

let isBusy = false;

/**
 * The player wants coins for a video. The words say in rows where that was. Whoever may not know yet what it is about
 * reads it first.
 */
export async function checkAndShowVideoAd(order: string, family: string, showsInfo: boolean): Promise<boolean> {
  // Two quick taps would show two videos, and the second wouldn't count.
  if (isBusy) return false;
  isBusy = true;
  const isShown = await steps.ask(() => startVideo(order, family, showsInfo), false);
  isBusy = false;
  return isShown;
}

async function startVideo(order: string, family: string, showsInfo: boolean): Promise<boolean> {
  const refusal = await findRefusal();
  TrackUtil.sendW2ETracking(order, family, `${GameEconomy.cash.peek()}`, refusal);
  if (refusal) {
    CustomToasterController.showToaster(refusals[refusal]());
    return false;
  }
  if (!showsInfo || record.isW2eInfoAccepted) return showVideoAd('puzzle');
  W2EInfoPopup.show();
  return true;
}

async function findRefusal(): Promise<keyof typeof refusals | undefined> {
  checkAndRefreshState();
  if (!Util.isOnline()) return 'offline';
  if (isW2eLimitReached.peek()) return 'oov';
  return (await isVideoAvailable()) ? undefined : 'not_available';
}

export function isVideoAvailable(): Promise<boolean> {
  return ask('isAnyPlacementAvailable', { placementNames: getOrderedPlacementForVideo().join(':') });
}

/** Whether one was shown. Only then the callback hears how it ended. */
export async function showVideoAd(screen: string, onClose?: Video['onClose']): Promise<boolean> {
  // The player taps again while the first one is on its way to the screen.
  if (isAdvertOpen.peek()) return false;
  // This one would take its place in the save.
  payLastVideo();
  const asked: Video = { screen, onClose };
  const request = { ...getVideoRequest(), screen, puzzleInfo: '' };
  const isShown = await show('showAnyRVPlacementAvailable', request, () => {
    // The video stays: a reward that is told late is still paid.
    asked.onClose = undefined;
    onClose?.(false);
  });
  if (!isShown) return false;
  video = asked;
  call('setQVRewardedPlayStarted', { val: true });
  if (Util.isIOS()) SoundController.stopBgMusic();
  if (screen !== '/OutroScreen' || W2eOutro.w2eOutroAdsCooldownFlag !== 0) countVideo();
  isW2eAddAvailableLocal.value--;
  return true;
}

/** The player has watched it to its end, and hasn't closed it yet. If the game ends before, the next start pays it. */
export function noteWatched(): void {
  if (!video) return;
  record.unpaidVideo = video.screen;
  GameController.saveData();
}

/** The video is over. */
export function takeVideo(): Partial<Video> {
  const taken = video;
  video = undefined;
  // Some apps outlive the game, and tell the next one how its last video has ended.
  if (taken) record.unpaidVideo = '';
  return taken ?? {};
}

// The offer that comes by itself, to a player who leaves the store without having bought anything.

export function checkAndShowWatchToEarnPopup(): boolean {
  if (NoAdsController.isNoAdsPackageBuyer.peek() || hasBoughtToday()) return false;
  const isOffered = ExperimentManager.getChosenVariant('watch_to_earn') > 0 && !BasePopup.getIsAnyPopupOpen();
  if (!isOffered || !isEligibleToSeeW2eIcon.peek() || !Util.isOnline()) return false;
  const isFromStore = CustomRouteObserver.lastScreenName.peek() === '/StoreScreen';
  return isFromStore && !isW2eLimitReached.peek() && isW2eAddAvailableLocal.peek() > 0;
}

function hasBoughtToday(): boolean {
  return StoreLogic.record.lastPurchaseTimestamp >= Util.getDayStartTime();
}
