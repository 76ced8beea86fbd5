import { signal } from '@preact/signals';
import * as QVRuntime from '../../../core/experiments/QVRuntime.ts';
import * as Util from '../../../core/Util/index.ts';
import * as GameController from '../../../game/GameController/index.ts';
import { dcPuzzleData } from '../DailyChallengePuzzleData.ts';
import * as DCStreakLogic from '../DCStreakLogic/index.ts';
import {
  canUserPlayDailyChallenge,
  getShowNewTag,
  isDailyChallengeCompletedForToday,
  isUserOnEOCOfDailyChallenge,
} from './challenge.ts';
import { shouldShowQuotesTabOnCollectionOpen } from './collection.ts';

/* When the steps of its tutorials are due, and what they leave behind. */

/** The player has left the puzzle for the first time today, and may be led to the challenge instead. */
let canShowForcedFtueOnDCLanding = false;
/** The first quote has reached the collection. */
export const canShowFirstCollectionFtue = signal(false);

export function showDailyChallengeGameScreenFtue(): boolean {
  return canUserPlayDailyChallenge() && !isUserOnEOCOfDailyChallenge() && !dcPuzzleData.isDCFtueShownOnGameScreen;
}

export function shouldShowDCAnswerBlockFtue(): boolean {
  return canUserPlayDailyChallenge() && !dcPuzzleData.isDCAnswerBlockFtueShown;
}

export function showBonusWordFtue(): boolean {
  return dcPuzzleData.bonusWordsFound.length > 0 && !GameController.puzzleData.isBonusWordFtuePlayed;
}

export function shouldShowDCFirstCollectionFtue(): boolean {
  return (
    canShowFirstCollectionFtue.peek() &&
    !dcPuzzleData.isDCFirstCollectionFtueShown &&
    !DCStreakLogic.isValidDCStreakExperiment() &&
    isDailyChallengeCompletedForToday()
  );
}

export function showDailyChallengeRedirectFtueOnGameScreen(): boolean {
  const puzzles = Util.safeInt(QVRuntime.getRawRuntime('dcp') ?? 4);
  return isUnseenToday() && GameController.puzzleData.puzzlesClearedTodayCount >= puzzles;
}

export function shouldForceRedirectToDCLandingOnGameBack(): boolean {
  return isUnseenToday() && canShowForcedFtueOnDCLanding;
}

/** The player neither came to today's challenge nor was pointed at it. */
function isUnseenToday(): boolean {
  const { hasVisitedDCLandingScreen, isDCRedirectFTUEShownForTheDay } = dcPuzzleData;
  return getShowNewTag() && !hasVisitedDCLandingScreen && !isDCRedirectFTUEShownForTheDay;
}

/** The player leaves the main puzzles. */
export function checkAndSetRedirectFlowToBeShown(): void {
  const { puzzleData } = GameController;
  if (puzzleData.hasUserTappedBackToday) return;
  canShowForcedFtueOnDCLanding = true;
  puzzleData.hasUserTappedBackToday = true;
  GameController.saveData();
}

export function markDailyChallengeGameScreenFtueDone(): void {
  dcPuzzleData.isDCFtueShownOnGameScreen = true;
  GameController.saveData();
}

export function markDCAnswerBlockFtueDone(): void {
  dcPuzzleData.isDCAnswerBlockFtueShown = true;
  GameController.saveData();
}

/** The player is led to the collection by a first quote, and is to see it there. */
export function markDCFirstCollectionFtueDone(): void {
  shouldShowQuotesTabOnCollectionOpen.value = true;
  dcPuzzleData.isDCFirstCollectionFtueShown = true;
  GameController.saveData();
}

/** The player has seen the page that leads to today's challenge. */
export function setHasUserVisitedDCLanding(): void {
  dcPuzzleData.hasVisitedDCLandingScreen = true;
  GameController.saveData();
}

/** The player has been shown the way to today's challenge. */
export function setDCRedirectPromptShownForTheDay(): void {
  dcPuzzleData.isDCRedirectFTUEShownForTheDay = true;
  canShowForcedFtueOnDCLanding = false;
  GameController.saveData();
}
