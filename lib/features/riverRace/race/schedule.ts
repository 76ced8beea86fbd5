import * as Log from '../../../core/Log.ts';
import * as Util from '../../../core/Util/index.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as GameUtil from '../../../game/GameUtil/index.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import { getCategoryFields, totalWheelsToCollect } from './settings.ts';
import { state } from './state.ts';

/*
 * What a puzzle pays. Players who solve more of them a day get fewer wheels for each, so that all have a chance. How many
 * they solve is known from the last eight days.
 */

/** A part of the way to the finish: what each of its puzzles pays. */
export interface Leg {
  puzzles: number;
  wheels: number;
}

const categories = ['low', 'mid', 'high'] as const;
type Category = (typeof categories)[number];

/** Today's place in the ring of eight days. */
function getToday(): number {
  return Math.max(0, GameUtil.getDForUser({ useInstallTimestamp: true })) % 8;
}

export function incrementPuzzlesClearedToday(): void {
  const today = getToday();
  state.puzzleClearsInLast8Days = state.puzzleClearsInLast8Days.map((clears, day) =>
    day === today ? Math.max(0, clears) + 1 : clears,
  );
  Log.d(`rrdb: puzzle clears ${state.puzzleClearsInLast8Days}`);
}

/** A day begins. Those on which the player wasn't here say nothing about them. */
export function updateDailyInfo(): void {
  const { lastLogin, prevDay } = GameController.puzzleData;
  const between = lastLogin - prevDay - 1;
  const missed = between < 0 ? between + 365 : between;
  const today = getToday();
  state.puzzleClearsInLast8Days = state.puzzleClearsInLast8Days.map((clears, day) => {
    // In a ring of eight, today is also the day eight days ago.
    const daysAgo = ((today - day + 7) % 8) + 1;
    if (daysAgo <= missed) return -1;
    return day === today ? 0 : clears;
  });
  Log.d(`rrdb: updated daily info ${missed} ${state.puzzleClearsInLast8Days}`);
  TrackUtil.sendRuntimeTracking('river_race', 'category', getUserCategoryForEngagement());
}

function getUserCategoryForEngagement(): Category {
  const { ranges } = getCategoryFields();
  const today = getToday();
  const clears = state.puzzleClearsInLast8Days.filter((count, day) => day !== today && count !== -1);
  if (!ranges) return 'low';
  // Whoever reaches the race on the day of the installation is a keen player.
  if (clears.length === 0) return today === 0 ? 'high' : 'low';
  const mean = Math.floor(clears.reduce((sum, count) => sum + count, 0) / clears.length);
  const index = ranges.split('^').findIndex((range) => {
    const [from, to, ...rest] = range.split('_').map(Util.safeInt);
    return from !== undefined && to !== undefined && !rest.length && from <= mean && (to === -1 || mean <= to);
  });
  return categories[index] ?? 'low';
}

/** Sets what this player's puzzles pay, and tells which category that is for. */
export function calculateAndSaveTargetForUser(): Category {
  const category = getUserCategoryForEngagement();
  const { schedules } = getCategoryFields();
  const schedule = schedules.split('_')[categories.indexOf(category)] ?? '';
  const legs = schedule.split('-').flatMap((leg) => {
    const [wheels = 0, puzzles = 0, ...rest] = leg.split('^').map(Util.safeInt);
    return wheels > 0 && puzzles > 0 && rest.length === 0 ? [{ puzzles, wheels }] : [];
  });
  if (legs.length > 0) state.wheelDistributionForUser = legs;
  return category;
}

/** The player's score after so many puzzles. */
export function getTotalWheelsCollectedBasedOnPuzzleClears(clears: number): number {
  let left = clears;
  let total = 0;
  for (const { puzzles, wheels } of state.wheelDistributionForUser) {
    const done = Math.min(left, puzzles);
    total += done * wheels;
    left -= done;
  }
  return Math.min(total, totalWheelsToCollect);
}

/** What the puzzle pays that is played now. */
export function getNumberOfWheelsForCurrentPuzzle(): number {
  const clears = state.puzzlesCompletedSinceEventStart;
  return getTotalWheelsCollectedBasedOnPuzzleClears(clears + 1) - getTotalWheelsCollectedBasedOnPuzzleClears(clears);
}
