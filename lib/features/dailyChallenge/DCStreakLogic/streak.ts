import { batch, signal } from '@preact/signals';
import * as ExperimentManager from '../../../core/experiments/ExperimentManager.ts';
import * as QVRuntime from '../../../core/experiments/QVRuntime.ts';
import * as GameEconomy from '../../../core/GameEconomy/index.ts';
import * as GameSync from '../../../core/GameSync/index.ts';
import * as Util from '../../../core/Util/index.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as DailyChallengeController from '../DailyChallengeController/index.ts';
import { record, shieldDay, streak } from './record.ts';

/*
 * Days in a row. After some of them the player has a shield, which saves the streak when a single day is missed. A
 * streak that is lost all the same can be bought back, until the next start.
 */

export const COST_FOR_STREAK_RESTORE = 200;
/** By the experiment's variants, from 1: how many more days earn a shield. */
const SHIELD_DISTANCES = [3, 1000];

/** The first day of the first streak was solved just now. */
export const showStartOnProgressBar = signal(false);
/** The streak has just become long enough for a shield. */
export const isShieldGained = signal(false);
let dcStreakExperimentVariant = 0;
let shieldDistance = 0;

/** A session begins, or a day in a running game. */
export function init(): void {
  dcStreakExperimentVariant = ExperimentManager.getChosenVariant('dc_streak');
  const [distances = ''] = QVRuntime.getFields('dcs');
  const place = Math.max(dcStreakExperimentVariant - 1, 0);
  shieldDistance = Util.safeInt(distances.split('-')[place]) || (SHIELD_DISTANCES[place] ?? 3);
  // A new player's first session begins without the experiment.
  if (record.shieldDay === 0 || !record.hasStreakEverStarted) record.shieldDay = record.streak + shieldDistance;
  if (record.shieldBreakPending) breakStreakAndShield();
}

/** A new day has begun. */
export function checkMissedDays(): void {
  const { currentDailyChallengeId: today, lastCompletedDailyChallengeId: last } = DailyChallengeController.dcPuzzleData;
  if (!isValidDCStreakExperiment() || !last || DailyChallengeController.isUserOnEOCOfDailyChallenge()) return;
  const days = DailyChallengeController.getDaysBetween(last, today);
  const isAtStake = days >= 2 && record.streak > 0;
  record.isShieldUsed = isAtStake && days === 2 && userHasShield();
  record.isRestoreOffered = isAtStake && !record.isShieldUsed;
  // Before the player sees that: they may have solved the missed ones on another device.
  if (isAtStake) GameSync.syncToServer(true);
}

export function isValidDCStreakExperiment(): boolean {
  return dcStreakExperimentVariant >= 1;
}

export function userHasShield(): boolean {
  return streak.value >= shieldDay.value;
}

/** Today's puzzle is solved. */
export function dailyChallengePuzzleComplete(): void {
  if (!isValidDCStreakExperiment()) return;
  record.streak++;
  showStartOnProgressBar.value = !record.hasStreakEverStarted;
  record.hasStreakEverStarted = true;
  // Midnight may have passed since the puzzle was opened.
  const { currentDailyChallengeId: today } = DailyChallengeController.dcPuzzleData;
  record.lastDCSolvedMidnightTs = DailyChallengeController.getDateFromStringForDC(today).getTime();
  isShieldGained.value = record.streak === record.shieldDay;
}

/** The servers know of a longer streak. The next shield is as far away as before. */
export function parseStreakData(serverStreak: number): void {
  if (serverStreak <= record.streak) return;
  const missing = Math.max(record.shieldDay - record.streak, 0);
  batch(() => {
    record.hasStreakEverStarted = true;
    record.shieldDay = serverStreak + missing;
    record.streak = serverStreak;
  });
}

/** The player has solved challenges on another device. If there was one yesterday, none was missed. */
export function forgiveMissedDays(): void {
  const { currentDailyChallengeId: today, lastCompletedDailyChallengeId: last } = DailyChallengeController.dcPuzzleData;
  if (DailyChallengeController.getDaysBetween(last, today) >= 2) return;
  record.isShieldUsed = false;
  endOffer();
}

/** Pays for the missed days. Answers whether the streak goes on. */
export function restoreStreak(): boolean {
  // Another device has saved it while the player was reading the offer.
  if (!record.isRestoreOffered) return true;
  if (GameEconomy.cash.peek() < COST_FOR_STREAK_RESTORE) return false;
  GameEconomy.useCash(COST_FOR_STREAK_RESTORE, 'restore_streak');
  if (userHasShield()) useShield();
  endOffer();
  return true;
}

/** The player turns the offer down. */
export function startOver(): void {
  if (record.isRestoreOffered) breakStreakAndShield();
}

function breakStreakAndShield(): void {
  batch(() => {
    record.streak = 0;
    record.shieldDay = shieldDistance;
  });
  endOffer();
}

/** The next one is as far away as the first was. */
export function useShield(): void {
  record.shieldDay = record.streak + shieldDistance;
}

function endOffer(): void {
  record.isRestoreOffered = false;
  record.shieldBreakPending = false;
  GameController.saveData();
}
