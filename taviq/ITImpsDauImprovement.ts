import { decimal, list, readText, whole } from '../platform/runtimeText.ts';
import * as HistoricalClient from './HistoricalClient.ts';
import type { SessionInfo } from './session.ts';
import * as Util from './Util.ts';

/*
 * Tells the app whether the next advert between puzzles is to be shown: players of long standing, who play a lot, see one
 * only as long as few of their latest puzzles were followed by one.
 */

const rows = [
  [0.5, 0.8, 4, 6, 0.7],
  [0.5, 0.8, 2, 4, 0.5],
];

const settings = {
  /** Whether it is for those who have paid, and for the others. */
  payerFlag: [0, 0],
  diffDays: 120,
  minClearsPerDauDay: 7,
  minClearsOnCurrentDay: 2,
  minCooldownTime: 60,
  numLastDays: 14,
  /**
   * From how many videos a day, below how many, from how many active days, below how many: for these players the last
   * number is the share of puzzles with an advert from which on there are none.
   */
  payerRuntime: rows,
  nonPayerRuntime: rows,
  clearsForThreshold: 10,
};

const table = list('&', list('^', decimal));
const readers = {
  payerFlag: list('_', whole),
  diffDays: whole,
  minClearsPerDauDay: whole,
  minClearsOnCurrentDay: whole,
  minCooldownTime: whole,
  numLastDays: whole,
  payerRuntime: table,
  nonPayerRuntime: table,
  clearsForThreshold: whole,
};

/** The player's row. */
let row: number[] | undefined;
/** What came out last. */
let isWanted = false;

export function init(runtimes: string, session: SessionInfo): void {
  readText(settings, readers, runtimes, 9);
  isWanted = false;
  row = findRow(session);
  updateITImpsDauImprovementThresholds(true);
}

function findRow({ calendarDay, isPayer }: SessionInfo): number[] | undefined {
  const { payerFlag, diffDays, minClearsPerDauDay, numLastDays } = settings;
  if (payerFlag.length < 2 || payerFlag[['1', '0'].indexOf(isPayer)] === 0) return undefined;
  const today = Util.getTodaysMidnightTimeStamp();
  const { activeDays, clears, videos } = HistoricalClient.lookBack(today - numLastDays * Util.DAY, today - Util.DAY);
  if (activeDays === 0 || calendarDay < diffDays || clears.count / activeDays < minClearsPerDauDay) return undefined;
  const perDay = videos.count / activeDays;
  const candidates = isPayer === '1' ? settings.payerRuntime : settings.nonPayerRuntime;
  return candidates.find(
    ([from = 0, below = 0, fromDays = 0, belowDays = 0]) =>
      from <= perDay && perDay < below && fromDays <= activeDays && activeDays < belowDays,
  );
}

/** After a solved puzzle the app hears what was true before it, after an advert what is true now. */
export function updateITImpsDauImprovementThresholds(isNow: boolean): void {
  const today = Util.getTodaysMidnightTimeStamp();
  const { clears } = HistoricalClient.lookBack(today, today);
  const threshold = row?.[4];
  if (threshold === undefined || clears.count < settings.minClearsOnCurrentDay) return;
  const before = isWanted;
  const { clearsForThreshold } = settings;
  isWanted = HistoricalClient.countInterstitials(clearsForThreshold) / clearsForThreshold < threshold;
  tell(isNow ? isWanted : before, settings.minCooldownTime);
}

export function resetItidiDataToNative(): void {
  tell(false, 0);
}

function tell(toShowImpression: boolean, minTime: number): void {
  Util.makeNativeCall({ a: 'itImpsDauImprovement', toShowImpression: `${toShowImpression}`, minTime: `${minTime}` });
}
