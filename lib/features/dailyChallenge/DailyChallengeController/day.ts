import type { Section } from '../../../../platform/record.ts';
import * as Log from '../../../core/Log.ts';
import * as Util from '../../../core/Util/index.ts';
import * as GameContent from '../../../game/GameContent.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as CollectionScreen from '../../collection/CollectionScreen.ts';
import { refreshLLPScreen } from '../../journey/landing/arrival.ts';
import * as DailyChallengeContent from '../DailyChallengeContent.ts';
import { copyPuzzle, dcPuzzleData } from '../DailyChallengePuzzleData.ts';
import * as DCStreakLogic from '../DCStreakLogic/index.ts';
import * as DailyChallengeLandingScreen from '../landing/DailyChallengeLandingScreen.ts';
import {
  checkAndUpdateDCState,
  getShowDotNotif,
  isDailyChallengeCompletedForToday,
  isPastUnlock,
} from './challenge.ts';
import * as milestones from './milestones.ts';
import { resetPuzzleData } from './puzzle.ts';

/* Each day has its own challenge, from the player's midnight on. */

/** The servers count days from here. */
const FIRST_DAY = '20220101';

/**
 * A session begins, or a day in a running game. Whether the day counts as new depends on the record alone: the game may
 * be killed while the content is on its way.
 */
export async function init(): Promise<void> {
  // The pages that open meanwhile show the streak.
  DCStreakLogic.init();
  // Who can't play yet, or has seen today's already, waits for the main puzzle first: these files would hold it up.
  if (!isPastUnlock() || !isDayOver()) await GameContent.whenContentIsLoaded;
  // Without it, no puzzle could be told from one that hasn't come yet.
  await DailyChallengeContent.init();
  const isNewDay = isDayOver();
  if (isNewDay) beginDay();
  milestones.grantMilestoneReward();
  checkAndUpdateDCState('start');
  DailyChallengeContent.loadPuzzle(dcPuzzleData.currentDailyChallengeId);
  if (isNewDay) DCStreakLogic.checkMissedDays();
  GameController.saveData();
  refreshLLPScreen();
  DailyChallengeLandingScreen.refreshScreen();
  CollectionScreen.refreshScreen();
}

/** A new player's experiments arrive during the first session. The day's challenge may be solved in the same one. */
export function handleExperimentReallocation(): void {
  // Whoever plays challenges already keeps to what the session began with.
  if (!isPastUnlock()) DCStreakLogic.init();
}

const getToday = () => getFormattedDateForDC(Util.getCurrentTime());

/**
 * The current challenge isn't for today any more. After a journey it may be tomorrow's and then stays; a later one is left
 * from a time in which the phone's clock was wrong.
 */
export function isDayOver(): boolean {
  const { currentDailyChallengeId: current } = dcPuzzleData;
  const days = getDaysBetween(current, getToday());
  if (days === -1) return isLeftPuzzleOf(getToday()) && !isDailyChallengeCompletedForToday();
  return current.length !== 8 || days !== 0;
}

/** The player has begun that day's puzzle, and another day has taken it away. */
const isLeftPuzzleOf = (day: string) => dcPuzzleData.leftPuzzle.currentPuzzleData?.dateId === day;

function beginDay(): void {
  const today = getToday();
  const { currentDailyChallengeId: last, daysProgressOnProgressBar: progress, leftPuzzle } = dcPuzzleData;
  const isBack = isLeftPuzzleOf(today);
  if (getShowDotNotif() || isBack) dcPuzzleData.leftPuzzle = copyPuzzle();
  Log.d(`DC_LOG: updating daily challenge id: old: ${last} new: ${today} lastProgressInDays: ${progress}`);
  dcPuzzleData.isDCRedirectFTUEShownForTheDay = false;
  dcPuzzleData.hasVisitedDCLandingScreen = false;
  milestones.updateRuntimes();
  dcPuzzleData.currentDailyChallengeId = today;
  checkAndUpdateDCState('newDay');
  resetPuzzleData();
  if (isBack) Object.assign(dcPuzzleData, leftPuzzle);
  // A full bar begins anew.
  dcPuzzleData.daysProgressOnProgressBar %= dcPuzzleData.totalDaysForProgressBar;
}

/** A local date as challenges name it: 20261231. */
function getFormattedDateForDC(date: Date): string {
  const [month, day] = [date.getMonth() + 1, date.getDate()].map((part) => String(part).padStart(2, '0'));
  return `${date.getFullYear()}${month}${day}`;
}

/** The local midnight with which the day begins. Before the first challenge it is now. */
export function getDateFromStringForDC(dateId: string): Date {
  if (dateId.length < 8) return Util.getCurrentTime();
  const [year, month, day] = [dateId.slice(0, 4), dateId.slice(4, 6), dateId.slice(6, 8)].map(Util.safeInt);
  return new Date(year, month - 1, day);
}

/** Days from one challenge to another, by the calendar. */
export function getDaysBetween(from: string, to: string): number {
  return Util.daysBetween(getDateFromStringForDC(from), getDateFromStringForDC(to));
}

/** In seconds. It falls below 0 while the new day hasn't been noticed yet. */
export function getTimeTillNextDailyChallenge(): number {
  const today = getDateFromStringForDC(dcPuzzleData.currentDailyChallengeId).getTime() / 1000;
  return Util.getDayStartTime(1, today) - Util.getCurrentTimestamp();
}

/** What the servers keep: the quotes with their days, the last solved challenge, and how full the bar is. */
export function getDailyChallengeObjToSync(): Section {
  const { quotesCollected, lastCompletedDailyChallengeId: ldc, daysProgressOnProgressBar: dcdp } = dcPuzzleData;
  const dcq = [...quotesCollected].map(([id, date]) => `${id}:${getDaysBetween(FIRST_DAY, date)}`).join(';');
  return { dcq, ldc, dcdp };
}

/** Today, as the servers count: where they are, it may be another day. */
export function getDayToSync(): number {
  return getDaysBetween(FIRST_DAY, getToday());
}

/** The player goes on from another device's progress: the main puzzle may have come to where challenges begin. */
export function handleGameSyncResponse(quotes: string): void {
  addQuotes(quotes);
  checkAndUpdateDCState('start');
}

/** Takes over what was collected there: "12:1826;7:1827". */
function addQuotes(quotes: string): void {
  const others = [...quotes.matchAll(/(\d+):(\d+)/g)].map(([, id, days]) => {
    const date = getDateFromStringForDC(FIRST_DAY);
    date.setDate(date.getDate() + Number(days));
    return [Number(id), getFormattedDateForDC(date)] as const;
  });
  // Some may be from a device whose clock was ahead.
  const known = others.filter(([, date]) => date <= getToday());
  const all = [...new Map([...known, ...dcPuzzleData.quotesCollected])].sort(([, a], [, b]) => Number(a) - Number(b));
  dcPuzzleData.quotesCollected = new Map(all);
  const [, last = ''] = all.at(-1) ?? [];
  if (last <= dcPuzzleData.lastCompletedDailyChallengeId) return;
  dcPuzzleData.lastCompletedDailyChallengeId = last;
  DCStreakLogic.forgiveMissedDays();
}
