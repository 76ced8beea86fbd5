import { expect, test } from 'vitest';
import { TestDisk } from '../platform/testing/disk.ts';
import { startAds } from './testing/startAds.ts';

const today = new Date('2026-03-02T00:00').getTime() / 1000;
const daysBefore = (count: number, second: number) =>
  Object.fromEntries(Array.from({ length: count }, (_, i) => [today - (i + 1) * 86_400, { first: 0, second }]));

interface Player {
  day?: number;
  /** Of the last two weeks. */
  activeDays?: number;
  clearsADay?: number;
  /** Altogether. */
  videos?: number;
  /** For each of the latest puzzles, whether an advert followed. */
  relation?: number[];
  runtimes?: string;
}

/** A player of long standing comes, has solved one puzzle today, and solves another. `flags` is what the app hears. */
async function come({
  day = 120,
  activeDays = 5,
  clearsADay = 8,
  videos = 3,
  relation = [],
  runtimes = '1_1',
}: Player) {
  const history = {
    timeToPuzzleClearNCount: { ...daysBefore(activeDays, clearsADay), [today]: { first: 9, second: 1 } },
    timeToCPMnImpsRV: videos ? { [today - 86_400]: { first: 0, second: videos } } : {},
    last100PuzzleClearInterstitialRelation: relation,
  };
  const disk = new TestDisk({ '/flutter-27-HistoricalClient.json': JSON.stringify(history) });
  const ads = await startAds({
    disk,
    isFirstSession: false,
    config: { historicClientInfo: { initHistoric: true } },
  });
  const rest = '120:7:2:60:14:0.5^0.8^4.0^6.0^0.7&0.5^0.8^2.0^4.0^0.5:0.5^0.8^4.0^6.0^0.7&0.5^0.8^2.0^4.0^0.5:10';
  const itidiInfo = JSON.stringify({ initITIDI: true, itidiRuntimes: `${runtimes}:${rest}` });
  ads.tell('updateSessionInfo', { mediationType: 'max', calendarDay: day, isPayer: '0', itidiInfo });
  const solve = () => ads.tell('onPuzzleClear', { puzzleClearedType: 'main_puzzle', puzzleClearTime: '9' });
  await solve();
  const flags = () =>
    ads.sent
      .filter(({ a }) => a === 'itImpsDauImprovement')
      .map(({ toShowImpression, minTime }) => `${toShowImpression} ${minTime}`);
  return { ...ads, solve, flags };
}

test('after an advert the app hears what is true now, after a puzzle what was true before it', async () => {
  const { see, solve, flags } = await come({ relation: [0, 0, 0, 1, 1, 1, 1, 1, 1] });
  // Six of the latest ten were followed by an advert: fewer than seven, which the app hears later.
  expect(flags()).toEqual(['false 60']);
  await see('INTERSTITIAL', 0.001);
  expect(flags().at(-1)).toBe('false 60');
  await solve();
  await solve();
  expect(flags().slice(2)).toEqual(['false 60', 'true 60']);
});

test.each([
  ['of long standing who plays a lot', {}, true],
  ['not long enough', { day: 119 }, false],
  ['who solves too little', { clearsADay: 6 }, false],
  ['who watches too few videos', { videos: 2 }, false],
  ['or too many', { videos: 4 }, false],
  ['on too many days', { activeDays: 6, videos: 4 }, false],
  ['while it is not for those who never paid', { runtimes: '1_0' }, false],
])('is for a player %s', async (_, player, isFor) => {
  expect((await come(player)).flags().length > 0).toBe(isFor);
});
