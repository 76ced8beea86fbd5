import { signal } from '@preact/signals';
import * as ExperimentManager from '../../../core/experiments/ExperimentManager.ts';
import * as Log from '../../../core/Log.ts';
import * as Util from '../../../core/Util/index.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as SoundController from '../../../game/SoundController.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as NoAdsController from '../../store/NoAdsController.ts';
import * as W2eOutro from '../W2eOutro.ts';
import { ask, call } from './mediation.ts';
import { getInterstitialRequest, getOrderedPlacementForInterstitial } from './placements.ts';
import { hasUserSeenFirstLifetimeInterstitial, interstitialsViewedTodayCount } from './record.ts';
import { interstitialCooldown, interstitialPuzzleFrequency, interstitialUnlockLevel, isInTest } from './settings.ts';

/* Adverts between two puzzles: with the next puzzle, before the outro, or after a daily challenge. */

type Occasion = 'main_puzzle' | 'main_puzzle_intl_surfacing' | 'daily_challenge';

/** Main puzzles, that is. */
export const puzzlesCompletedSinceLastIntestitial = signal(0);
/** In unix seconds. */
let lastInterstitialSeenTimestamp = 0;
/** The player has just solved a daily challenge, and not the first one. */
export const shouldShowInterstitialAfterDC = signal(false);
/** The outro waits for the advert that is shown. */
export const shouldRedirectToOutroAfterInterstitial = signal(false);
/** As it was when last asked. */
export let isInterstitialAvailableLocal = false;

/** They come before the outro, not after it. */
export function isEligibleForInterstitialSurfacingExp(): boolean {
  return ExperimentManager.getChosenVariant('intl_surfacing') >= 1;
}

export function canShowInterstitialAds(occasion: Occasion): boolean {
  const obstacle = findObstacle(occasion);
  Log.d(`interstitial log: ${obstacle ?? 'showing interstitial'}`);
  return obstacle === undefined;
}

function findObstacle(occasion: Occasion): string | undefined {
  if (!isInTest('taviq_interstitial')) return 'experiment is in control and dt flag is false';
  if (NoAdsController.isNoAdsPackageBuyer.peek()) return 'already no ads package buyer';
  if (occasion === 'daily_challenge') {
    return shouldShowInterstitialAfterDC.peek() ? undefined : 'not eligible to show interstitial after DC';
  }
  const level = GameController.getCurrentPuzzleLevel();
  const solved = puzzlesCompletedSinceLastIntestitial.peek();
  const elapsed = getElapsed();
  if (level - 1 < interstitialUnlockLevel) {
    return `eligibility puzzle not reached ${level - 1} ${interstitialUnlockLevel}`;
  }
  if (solved < interstitialPuzzleFrequency) return `puzzle frequency ${solved} ${interstitialPuzzleFrequency}`;
  if (elapsed < interstitialCooldown) return `cooldown time not passed ${elapsed} ${interstitialCooldown}`;
  // The player has watched a video of their own accord.
  if (level === W2eOutro.interstitialPuzzleNumberForW2eOutro.peek()) {
    return 'not eligible to show interstitial after w2e outro';
  }
}

const getElapsed = () => Util.getCurrentTimestamp() - lastInterstitialSeenTimestamp;

/** In seconds; −1 while it is too soon for the next. */
export function getSecondsSinceInterstitial(): number {
  const elapsed = getElapsed();
  return elapsed < interstitialCooldown ? -1 : elapsed;
}

function isInterstitialAvailable(): Promise<boolean> {
  return ask('isAnyPlacementAvailable', { placementNames: getOrderedPlacementForInterstitial().join(':') });
}

export async function forceCheckInterstitialAvailableLocal(): Promise<void> {
  isInterstitialAvailableLocal = false;
  isInterstitialAvailableLocal = await isInterstitialAvailable();
}

export function noteLoadedInterstitial(placement: string): void {
  if (getOrderedPlacementForInterstitial().includes(placement)) isInterstitialAvailableLocal = true;
}

/** Whether one was shown. The screen is named as rows name it. */
export async function showInterstitialAds(screen: string, occasion: Occasion): Promise<boolean> {
  if (!canShowInterstitialAds(occasion)) return false;
  if (!(await isInterstitialAvailable())) {
    const network = Util.isOnline() ? 'online' : 'offline';
    TrackUtil.sendTracking('ad_tracking_max', 'interstitial', 'not_available', screen, network, 'max');
    return false;
  }
  const isShown = await ask('showAnyITPlacementAvailable', { ...getInterstitialRequest(), screen, puzzleInfo: '' });
  if (isShown) noteShown(occasion);
  return isShown;
}

function noteShown(occasion: Occasion): void {
  if (Util.isIOS()) SoundController.stopBgMusic();
  isInterstitialAvailableLocal = false;
  lastInterstitialSeenTimestamp = Util.getCurrentTimestamp();
  puzzlesCompletedSinceLastIntestitial.value = 0;
  interstitialsViewedTodayCount.value++;
  hasUserSeenFirstLifetimeInterstitial.value = true;
  if (occasion === 'daily_challenge') shouldShowInterstitialAfterDC.value = false;
  if (occasion === 'main_puzzle_intl_surfacing') shouldRedirectToOutroAfterInterstitial.value = true;
  setTimeForNextInterstitial(lastInterstitialSeenTimestamp + interstitialCooldown);
  GameController.saveData();
}

// What the app's adverts are told.

/** In unix seconds; 0 is at once. */
export function setTimeForNextInterstitial(timeInSeconds: number): void {
  call('setTimeForNextInterstitial', { timeInSeconds });
}

/** There could be one now; so long after the last. */
export function sendITAvailableTracking(puzzleType: string, userInCooldown: number): void {
  call('sendITAvailableTracking', { placementName: 'INTERSTITIAL', puzzleType, userInCooldown });
}

/** The puzzle took so many seconds. */
export function onPuzzleClearSendData(puzzleType: 'main_puzzle' | 'daily_puzzle', puzzleClearTime: number): void {
  call('onPuzzleClearSendData', { puzzleType, puzzleClearTime });
}
