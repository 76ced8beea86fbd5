import { expect, test } from 'vitest';
import { TestDisk } from '../platform/testing/disk.ts';
import { startAds } from './testing/startAds.ts';

const PATH = '/flutter-27-HistoricalClient.json';
const DAY = 86_400;
const today = new Date('2026-03-02T00:00').getTime() / 1000;
const daysAgo = (days: number) => `${today - days * DAY}`;

/** A day's adverts, or its puzzles: what they were worth together, and how many. */
const of = (first: number, second: number) => ({ first, second });
const history = {
  timeToCPMnImpsBN: {
    [daysAgo(29)]: of(9, 9),
    [daysAgo(28)]: of(3, 2),
    [daysAgo(7)]: of(1, 3),
    [daysAgo(1)]: of(1, 3),
  },
  timeToCPMnImpsIT: { [daysAgo(3)]: of(30, 2) },
  timeToPuzzleClearNCount: { [daysAgo(2)]: of(100, 3), [daysAgo(1)]: of(20, 1), [daysAgo(0)]: of(20, 1) },
};

async function start({ isFirstSession = true, disk = new TestDisk({ [PATH]: JSON.stringify(history) }) } = {}) {
  const ads = await startAds({ disk, isFirstSession, config: { historicClientInfo: { initHistoric: true } } });
  const solve = (puzzleClearedType: string, seconds: number) =>
    ads.tell('onPuzzleClear', { puzzleClearedType, puzzleClearTime: `${seconds}` });
  async function leave() {
    ads.AdMonetization.saveData();
    return JSON.parse(ads.disk.readText(PATH) ?? '{}');
  }
  return { ...ads, solve, leave };
}

test('tells once a day what the past four weeks were like, and forgets what was before', async () => {
  const { rows, leave } = await start();
  expect(rows).toEqual([
    'ad_tracking_max:historic_data_tracking:1@2:4:30.0:6@2@0:0.33@15.0@0.0::',
    'ad_tracking_max:historic_data_tracking:2@0:0:0.0:0@0@0:0.0@0.0@0.0::',
    'ad_tracking_max:historic_data_tracking:3@0:0:0.0:0@0@0:0.0@0.0@0.0::',
    'ad_tracking_max:historic_data_tracking:4@1:0:0.0:2@0@0:1.5@0.0@0.0::',
  ]);
  const { timeToCPMnImpsBN, timeToCPMnImpsRV } = await leave();
  expect(Object.keys(timeToCPMnImpsBN)).toEqual([28, 7, 1, 0].map(daysAgo));
  expect(timeToCPMnImpsRV).toEqual({ [today]: of(0, 0) });
  expect((await start({ isFirstSession: false })).rows).toEqual([]);
});

test('notes adverts and puzzles by the day, and which puzzle an advert followed', async () => {
  const { see, solve, leave } = await start({ disk: new TestDisk() });
  see('INTERSTITIAL', 0.0012345678);
  solve('main_puzzle', 30);
  solve('daily_puzzle', 50);
  see('INTERSTITIAL', 0.001);
  see('INTERSTITIAL', 0.001);
  solve('main_puzzle', 10);
  see('VIDEO_2', 0.02);
  see('RV_BACKFILL', 0.01);
  see('BANNER', null);
  expect(await leave()).toEqual({
    bannerCPMs: [],
    interstitialCPMs: [1, 1, 1.234568],
    rewardedVideoCPMs: [10, 20],
    timeToCPMnImpsBN: { [today]: of(0, 0) },
    timeToCPMnImpsIT: { [today]: of(expect.closeTo(3.234568), 3) },
    timeToCPMnImpsRV: { [today]: of(30, 2) },
    timeToPuzzleClearNCount: { [today]: of(90, 3) },
    last100PuzzleType: ['main_puzzle', 'daily_puzzle', 'main_puzzle'],
    last100PuzzleClearTime: [10, 50, 30],
    last100PuzzleClearInterstitialRelation: [0, 1, 0, 1],
  });
});

test('a day that begins while the game is open has its own numbers', async () => {
  const { see, tell, leave, time } = await start({ disk: new TestDisk() });
  await time.advance(DAY * 1000);
  tell('forceUpdateSessionInfo', {
    mediationType: 'max',
    isFirstSession: true,
    historicClientInfo: '{"initHistoric":true}',
  });
  see('BANNER', 0.001);
  expect((await leave()).timeToCPMnImpsBN).toEqual({ [today]: of(0, 0), [today + DAY]: of(1, 1) });
});
