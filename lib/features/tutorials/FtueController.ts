import { batch, computed, signal } from '@preact/signals';
import { now } from '../../../platform/clock.ts';
import * as CustomRouteObserver from '../../game/CustomRouteObserver.ts';
import * as GameController from '../../game/GameController/index.ts';
import type { Screen } from '../../game/screens.ts';
import * as TrackUtil from '../../game/TrackUtil/index.ts';
import * as BasePopup from '../../widgets/popups/BasePopup.ts';
import * as GameAds from '../adverts/GameAds/index.ts';
import { countGreeting, mayGreet } from '../attention.ts';
import * as DailyChallengeController from '../dailyChallenge/DailyChallengeController/index.ts';
import * as GameScreen from '../puzzle/gameScreen/GameScreen.ts';
import * as RiverRace from '../riverRace/RiverRace.ts';
import * as AutoSurfacingController from './AutoSurfacingController.ts';
import { type Step, type StepName, steps } from './FtueSteps.ts';
import * as FtueV2Logic from './FtueV2Logic.ts';

/* Shows the tutorials, one step at a time. What the steps are, and when they are due, is in `FtueSteps.ts`. */

/** A step of the tutorial is on screen. */
export const showFtueOnScreen = signal(false);
/** The step that is due, or "NONE". */
export const ftueToBeShown = signal<StepName | 'NONE'>('NONE');
/** When it came, by the game's time. */
export let shownAt = 0;
/** The control that the step on screen is about. */
export const ftueIconKey = computed(() => getStepOnScreen()?.target?.());

export function getStepOnScreen(): Step | undefined {
  return showFtueOnScreen.value && ftueToBeShown.value !== 'NONE' ? steps[ftueToBeShown.value] : undefined;
}

export function isFtueToBeShown(): boolean {
  return ftueToBeShown.value !== 'NONE';
}

export function isFirstPuzzleFtueToBePlayed(): boolean {
  return ftueToBeShown.value.startsWith('FP');
}

export function handleRouteChange(): void {
  showFtueOnScreen.value = false;
  checkAndSetFtueToBeShown();
}

/** Picks the step that is due here, and tells whether there is one. */
export function checkAndSetFtueToBeShown(): boolean {
  if (showFtueOnScreen.peek()) return false;
  ftueToBeShown.value = findStep(CustomRouteObserver.screenName.peek());
  return isFtueToBeShown();
}

function findStep(screen: Screen | ''): StepName | 'NONE' {
  if (!screen) return 'NONE';
  // First the race is announced, unless that has to wait for another puzzle.
  if (screen === '/GameScreen' && mayGreet() && RiverRace.canShowEventStartPopup()) return 'NONE';
  const names = Object.keys(steps) as StepName[];
  return names.find((name) => steps[name].due[screen]?.() && (steps[name].isNeeded || mayGreet())) ?? 'NONE';
}

/** There is something in the main puzzle that the player doesn't know yet. */
export function isPuzzleToBeExplained(): boolean {
  return Object.values(steps).some(({ isNeeded, due }) => isNeeded && due['/GameScreen']?.());
}

/** Shows the step that is due. While something else lies over the screen, it stays due. */
export function triggerFtue(screen: Screen | ''): void {
  const name = ftueToBeShown.peek();
  if (name === 'NONE' || showFtueOnScreen.peek() || !canShowFtueOnScreen(screen)) return;
  showFtueOnScreen.value = true;
  shownAt = now();
  countGreeting();
  steps[name].shown?.();
  TrackUtil.sendDialogTracking(steps[name].tracking, 'view');
  FtueV2Logic.hideSecondWordNudge();
  GameAds.checkToShowBannerAds(screen);
}

function canShowFtueOnScreen(screen: Screen | ''): boolean {
  if (BasePopup.getIsAnyPopupOpen() || screen !== CustomRouteObserver.screenName.peek()) return false;
  return screen !== '/GameScreen' || GameScreen.isFreeForFtue();
}

/** Ends the step on screen: as played, or skipped. */
export function hideFtue(isSkipped: boolean, { omitTracking = false } = {}): void {
  const step = getStepOnScreen();
  if (!step) return;
  const screen = CustomRouteObserver.screenName.peek();
  if (!isSkipped) step.done?.();
  batch(() => {
    showFtueOnScreen.value = false;
    ftueToBeShown.value = 'NONE';
  });
  if (!isSkipped) FtueV2Logic.showSecondWordNudge();
  GameAds.checkToShowBannerAds(screen);
  if (isSkipped) return;
  if (!omitTracking) TrackUtil.sendDialogTracking(step.tracking, 'click');
  GameController.setLastGameActionTime();
  AutoSurfacingController.checkAndAutoSurface({ forceSurfaceBetweenPuzzle: true });
  if (screen === '/DailyChallengeScreen') DailyChallengeController.checkAndShowPopupsBetweenPuzzle();
}
