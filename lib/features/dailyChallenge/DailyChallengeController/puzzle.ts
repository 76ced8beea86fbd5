import { signal } from '@preact/signals';
import * as GameSync from '../../../core/GameSync/index.ts';
import * as Log from '../../../core/Log.ts';
import * as Util from '../../../core/Util/index.ts';
import * as ColorsData from '../../../game/ColorsData.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as GameAds from '../../adverts/GameAds/index.ts';
import { forgetGreetings, isInView } from '../../attention.ts';
import * as PuzzleGratificationLogic from '../../puzzle/PuzzleGratificationLogic.ts';
import * as VexoFeatures from '../../quests/VexoFeatures.ts';
import * as DailyChallengeContent from '../DailyChallengeContent.ts';
import { dcPuzzleData } from '../DailyChallengePuzzleData.ts';
import * as DCStreakLogic from '../DCStreakLogic/index.ts';
import { checkAndUpdateDCState, isDailyChallengeCompletedForToday } from './challenge.ts';
import * as milestones from './milestones.ts';

/* What the player has found in the day's puzzle, and what solving it brings. */

/** The puzzle has just been solved: the landing page is to show what came of it. */
export const shouldShowProgressAnimation = signal(false);

export function getQuoteIdForToday(): number {
  return dcPuzzleData.currentPuzzleData?.quoteId ?? 0;
}

/** The day that the puzzle belongs to. */
export function getDateIdForToday(): string {
  return dcPuzzleData.currentPuzzleData?.dateId ?? '';
}

export function addFoundWord(word: string): void {
  dcPuzzleData.foundWords[word] = '1';
  GameController.saveSoon();
}

export function getTotalFoundWords(): number {
  return Object.keys(dcPuzzleData.foundWords).length;
}

export function isPuzzleCompleted(): boolean {
  return getTotalFoundWords() >= DailyChallengeContent.getTotalWords();
}

/** Each second. */
export function updatePuzzleTime(): void {
  if (isInView('/DailyChallengeScreen')) dcPuzzleData.puzzleTime++;
}

export function updatePuzzleCashSpent(coins: number): void {
  dcPuzzleData.puzzleCashSpent += coins;
  GameController.saveData();
}

/** Of two sets of letters without an answer, the larger one can be blown away in more gusts. */
export function setCurrPuzzleWindHintsVal(): void {
  dcPuzzleData.totalWindHintsAvailable = GameController.countWindHints(
    DailyChallengeContent.puzzle.peek().dlPos.length,
  );
}

/** Praise in another colour than the screen's red, and not the palest. */
export function getPGAnimation(): string {
  return ColorsData.getPraise('PR');
}

/** Forgets what was found in the day's puzzle. */
export function resetPuzzleData(): void {
  GameController.forgetFoundWords(dcPuzzleData);
  dcPuzzleData.hintWordFound = {};
  dcPuzzleData.windHintsUsed = 0;
  dcPuzzleData.puzzleTime = 0;
  dcPuzzleData.puzzleCashSpent = 0;
  shouldShowProgressAnimation.value = false;
  Log.d('DC_LOG: resetting dc puzzle data');
}

/** The last answer is found. */
export function puzzleComplete(): void {
  const { currentDailyChallengeId: today, quotesCollected } = dcPuzzleData;
  // Perhaps on another device, while it was open here.
  const wasSolved = isDailyChallengeCompletedForToday();
  quotesCollected.set(getQuoteIdForToday(), today);
  dcPuzzleData.numberOfUnseenQuotes++;
  const hasStreak = DCStreakLogic.isValidDCStreakExperiment();
  if (!hasStreak) milestones.countDay();
  forgetGreetings();
  dcPuzzleData.lastCompletedDailyChallengeId = today;
  PuzzleGratificationLogic.resetDataForDc();
  checkAndUpdateDCState('solved');
  shouldShowProgressAnimation.value = true;
  GameAds.shouldShowInterstitialAfterDC.value = quotesCollected.size > 1;
  VexoFeatures.countToday('dcpc');
  VexoFeatures.updateAllQuests();
  if (!wasSolved) DCStreakLogic.dailyChallengePuzzleComplete();
  const { daysProgressOnProgressBar: days } = dcPuzzleData;
  const progress = hasStreak
    ? [DCStreakLogic.streak.peek(), DCStreakLogic.userHasShield()]
    : [days, milestones.isUserEligibleForMilestoneReward()];
  TrackUtil.sendDCDialogTracking('dc_landing_screen', 'dc_complete', `${progress[0]}`, progress[1] ? 'Y' : 'N');
  Log.d(`DC_LOG: puzzle completed: progress days: ${days}`);
  GameController.saveData();
  // Many put the device away now. Tomorrow, another one must not take the day for a missed one. Without a network it is
  // told as soon as there is one again; a lost request would hold that up for a minute.
  if (Util.isOnline()) GameSync.syncToServer(true);
}
