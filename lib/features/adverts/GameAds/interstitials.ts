import * as ExperimentManager from '../../../core/experiments/ExperimentManager.ts';
import * as Log from '../../../core/Log.ts';
import * as Util from '../../../core/Util/index.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as SoundController from '../../../game/SoundController.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as DealsLogic from '../../store/DealsLogic/index.ts';
import * as NoAdsController from '../../store/NoAdsController.ts';
import * as W2eOutro from '../W2eOutro.ts';
import { ask, setTimeForNextInterstitial, show } from './mediation.ts';
import { leadOn } from './outcomes.ts';
import { getInterstitialRequest, getOrderedPlacementForInterstitial } from './placements.ts';
import { interstitialCooldown, interstitialPuzzleFrequency, interstitialUnlockLevel } from './settings.ts';
import {
  hasUserSeenFirstLifetimeInterstitial,
  isAdvertOpen,
  isInTest,
  isInterstitialAvailableLocal,
  puzzlesCompletedSinceLastIntestitial,
  record,
  shouldRedirectToOutroAfterInterstitial,
  shouldShowInterstitialAfterDC,
} from './state.ts';

/* Adverts between two puzzles: with the next puzzle, before the outro, or after a daily challenge. */

type Occasion = 'main_puzzle' | 'main_puzzle_intl_surfacing' | 'daily_challenge';

/** In unix seconds. */
let lastInterstitialSeenTimestamp = 0;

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

export function getSecondsSinceInterstitial(): number {
  const elapsed = getElapsed();
  return elapsed < interstitialCooldown ? -1 : elapsed;
}

function isInterstitialAvailable(): Promise<boolean> {
  return ask('isAnyPlacementAvailable', { placementNames: getOrderedPlacementForInterstitial().join(':') });
}

export async function forceCheckInterstitialAvailableLocal(): Promise<void> {
  isInterstitialAvailableLocal.value = false;
  isInterstitialAvailableLocal.value = await isInterstitialAvailable();
}

export function noteLoadedInterstitial(placement: string): void {
  if (getOrderedPlacementForInterstitial().includes(placement)) isInterstitialAvailableLocal.value = true;
}

export async function showInterstitialAds(screen: string, occasion: Occasion): Promise<boolean> {
  if (isAdvertOpen.peek() || !canShowInterstitialAds(occasion)) return false;
  isAdvertOpen.value = true;
  if (!(await isInterstitialAvailable())) {
    isAdvertOpen.value = false;
    const network = Util.isOnline() ? 'online' : 'offline';
    TrackUtil.sendTracking('ad_tracking_max', 'interstitial', 'not_available', screen, network, 'max');
    return false;
  }
  const request = { ...getInterstitialRequest(), screen, puzzleInfo: '' };
  const isShown = await show('showAnyITPlacementAvailable', request, leadOn);
  if (isShown) noteShown(occasion);
  return isShown;
}

function noteShown(occasion: Occasion): void {
  if (Util.isIOS()) SoundController.stopBgMusic();
  isInterstitialAvailableLocal.value = false;
  lastInterstitialSeenTimestamp = Util.getCurrentTimestamp();
  puzzlesCompletedSinceLastIntestitial.value = 0;
  record.interstitialsViewedTodayCount++;
  hasUserSeenFirstLifetimeInterstitial.value = true;
  if (occasion === 'daily_challenge') shouldShowInterstitialAfterDC.value = false;
  if (occasion === 'main_puzzle_intl_surfacing') shouldRedirectToOutroAfterInterstitial.value = true;
  setTimeForNextInterstitial(lastInterstitialSeenTimestamp + interstitialCooldown);
  // An offer right after it would be the second thing between the player and the letters.
  DealsLogic.beginCooldown(1);
  GameController.saveData();
}
