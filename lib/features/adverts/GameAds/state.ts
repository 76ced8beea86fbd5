import { signal } from '@preact/signals';
import { bool, int, layout, may, type Section, text } from '../../../../platform/record.ts';
import { signalOf } from '../../../../platform/signalOf.ts';
import * as ExperimentManager from '../../../core/experiments/ExperimentManager.ts';
import * as GameController from '../../../game/GameController/index.ts';

/* What the whole game may know of its adverts. */

const saved = layout({
  isW2eInfoAccepted: may('w2eu', bool),
  isW2eUnlocked: may('w2eia', bool),
  firstW2eStartTimestamp: may('fw2est', int),
  w2eViewedCount: may('w2evc', int),
  interstitialsViewedTodayCount: may('ivc', int),
  hasUserSeenFirstLifetimeInterstitial: may('fis', bool),
  /** Where the video was asked for that the player has watched to its end, until they have what it pays. */
  unpaidVideo: may('uv', text),
});

/** As it is saved. */
export const record = saved.empty();
export const hasUserSeenFirstLifetimeInterstitial = signalOf(record, 'hasUserSeenFirstLifetimeInterstitial');

export function saveData(): Section {
  return saved.write(record);
}

export function loadData(section: Section): void {
  Object.assign(record, saved.read(section));
}

/** One that covers the game has been asked for, or is there. */
export const isAdvertOpen = signal(false);

// Adverts between two puzzles.

/** Main puzzles, that is. */
export const puzzlesCompletedSinceLastIntestitial = signal(0);
/** As it was when last asked. */
export const isInterstitialAvailableLocal = signal(false);
/** The player has just solved a daily challenge, and not the first one. */
export const shouldShowInterstitialAfterDC = signal(false);
/** The outro waits for the advert that is shown. */
export const shouldRedirectToOutroAfterInterstitial = signal(false);

// Videos for coins.

/** Coins for one video. */
export const rewardCoins = signal(25);
/** How many can be watched at once. */
export const isW2eAddAvailableLocal = signal(0);
/** So many were watched that the next has to wait. */
export const isW2eLimitReached = signal(false);

/** Their button stands on the puzzle screen. */
export const isEligibleToSeeW2eIcon = signal(false);

export function getIsW2eLimitReached(): boolean {
  return isW2eLimitReached.value;
}

export function getIsW2eUnlocked(): boolean {
  return record.isW2eUnlocked && isInTest('taviq_w2e');
}

/** Whether the player has such adverts: by an experiment, or because the installed build always does. */
export function isInTest(experiment: 'taviq_interstitial' | 'taviq_w2e' | 'taviq_banner'): boolean {
  return ExperimentManager.getChosenVariant(experiment) !== 0 || GameController.puzzleData.isInstalledFromDtBuild;
}
