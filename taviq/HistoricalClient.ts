import { int, layout, listOf, mapOf, may, must, real, text } from '../platform/record.ts';
import { StoredRecord } from '../platform/StoredRecord.ts';
import * as Config from './Config.ts';
import * as Mediation from './Mediation.ts';
import type { Impression } from './session.ts';
import * as Util from './Util.ts';

/* What the player has seen of adverts and solved of puzzles, day by day, for four weeks. */

const CPMS = 300;
const CLEARS = 100;
const WEEKS = 4;

const cpms = listOf(real);
/** By the second in which a day began: a sum, and of how many things. */
const days = mapOf(layout({ first: must('first', real), second: must('second', int) }));
type Days = ReturnType<typeof days.read>;

const stored = new StoredRecord(
  () => Config.pathOf('HistoricalClient.json'),
  layout({
    // Lists begin with the newest.
    bannerCPMs: may('bannerCPMs', cpms),
    interstitialCPMs: may('interstitialCPMs', cpms),
    rewardedVideoCPMs: may('rewardedVideoCPMs', cpms),
    timeToCPMnImpsBN: may('timeToCPMnImpsBN', days),
    timeToCPMnImpsIT: may('timeToCPMnImpsIT', days),
    timeToCPMnImpsRV: may('timeToCPMnImpsRV', days),
    timeToPuzzleClearNcount: may('timeToPuzzleClearNCount', days),
    last100PuzzleType: may('last100PuzzleType', listOf(text)),
    last100PuzzleClearTime: may('last100PuzzleClearTime', listOf(int)),
    /** For each solved puzzle, whether an advert followed: 1 or 0. */
    last100PuzzleClearInterstitialRelation: may('last100PuzzleClearInterstitialRelation', listOf(int)),
  }),
);
const { data } = stored;

let isOn = false;
let today = 0;

/** Once; later days come by themselves. */
export function init(isFirstSession: boolean): void {
  if (isOn) return;
  isOn = true;
  stored.load();
  handleAppResumeOnDayChange(isFirstSession);
}

/** A day has begun, or goes on. */
export function handleAppResumeOnDayChange(isFirstSession: boolean): void {
  if (!isOn) return;
  today = Util.getTodaysMidnightTimeStamp();
  const table = allDays();
  for (const one of table) {
    for (const day of Object.keys(one)) if (Number(day) < today - 7 * WEEKS * Util.DAY) delete one[day];
  }
  if (!isFirstSession) return;
  // A day without a solved puzzle counts as played, too.
  for (const one of table) one[today] ??= { first: 0, second: 0 };
  sendTracking();
}

function allDays(): Days[] {
  return [data.timeToCPMnImpsBN, data.timeToCPMnImpsIT, data.timeToCPMnImpsRV, data.timeToPuzzleClearNcount];
}

export function saveData(): void {
  if (isOn) stored.save();
}

/** Where the advert is noted. */
function placesOf(placement: string) {
  if (placement === 'BANNER') return { cpms: 'bannerCPMs', days: 'timeToCPMnImpsBN' } as const;
  if (placement === 'INTERSTITIAL') return { cpms: 'interstitialCPMs', days: 'timeToCPMnImpsIT' } as const;
  if (!/^(VIDEO_[12]|RV_BACKFILL)$/.test(placement)) return undefined;
  return { cpms: 'rewardedVideoCPMs', days: 'timeToCPMnImpsRV' } as const;
}

export function updateCPMCount({ placement, cpm }: Impression): void {
  const places = placesOf(placement);
  if (!isOn || !places) return;
  data[places.cpms] = Util.putFirst(cpm, data[places.cpms], CPMS);
  add(data[places.days], cpm);
  if (placement === 'INTERSTITIAL') {
    const [, ...earlier] = data.last100PuzzleClearInterstitialRelation;
    data.last100PuzzleClearInterstitialRelation = [1, ...earlier];
  }
}

export function handleOnPuzzleClear(type: string, seconds: number): void {
  if (!isOn) return;
  data.last100PuzzleType = Util.putFirst(type, data.last100PuzzleType, CLEARS);
  data.last100PuzzleClearTime = Util.putFirst(seconds, data.last100PuzzleClearTime, CLEARS);
  data.last100PuzzleClearInterstitialRelation = Util.putFirst(0, data.last100PuzzleClearInterstitialRelation, CPMS);
  add(data.timeToPuzzleClearNcount, seconds);
}

function add(days: Days, value: number): void {
  const { first, second } = days[today] ?? { first: 0, second: 0 };
  days[today] = { first: first + value, second: second + 1 };
}

/** After how many of the latest puzzles an advert came. */
export function countInterstitials(puzzles: number): number {
  const latest = data.last100PuzzleClearInterstitialRelation.slice(0, puzzles);
  return latest.filter((isFollowed) => isFollowed === 1).length;
}

/** Sums and counts from one day to another, both included. */
export function lookBack(earliest: number, latest: number) {
  const [banners, interstitials, videos, clears] = allDays().map((days) => {
    const within = Object.entries(days).filter(([day]) => earliest <= Number(day) && Number(day) <= latest);
    const sum = (name: 'first' | 'second') => within.reduce((total, [, pair]) => total + pair[name], 0);
    return { days: within.length, sum: sum('first'), count: sum('second') };
  });
  const activeDays = Math.max(banners.days, interstitials.days, videos.days, clears.days);
  return { activeDays, banners, interstitials, videos, clears };
}

/** Tells of each of the past weeks. */
function sendTracking(): void {
  for (let week = 1; week <= WEEKS; week++) {
    const earliest = today - 7 * week * Util.DAY;
    const { activeDays, banners, interstitials, videos, clears } = lookBack(earliest, earliest + 6 * Util.DAY);
    const adverts = [banners, interstitials, videos];
    const mean = ({ sum, count }: { sum: number; count: number }) => (count === 0 ? 0 : sum / count);
    Util.sendTracking(
      Mediation.provider().getMediationTrackingLabel(),
      'historic_data_tracking',
      `${week}@${activeDays}`,
      `${clears.count}`,
      Util.decimal(mean(clears)),
      adverts.map(({ count }) => count).join('@'),
      adverts.map((kind) => Util.decimal(Number(mean(kind).toFixed(2)))).join('@'),
      '',
    );
  }
}
