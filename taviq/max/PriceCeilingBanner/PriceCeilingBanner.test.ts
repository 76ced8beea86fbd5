import { expect, test } from 'vitest';
import { TestDisk } from '../../../platform/testing/disk.ts';
import { startAds } from '../../testing/startAds.ts';

const FACTORS = '0=0.0^3.5_2.0|1.5^3.0_1.8|3.0^2.5_1.5&16=0.0^2.5_1.5|2.0^2.2_1.2|3.0^2.0_1.5';
const entry = (variants: string, least = '0^30&16^75', maxFloor = '0.0') =>
  `${variants}:2:0_16:${least}:0^30&16^75:${FACTORS}:${FACTORS}:10:1.0:${maxFloor}`;

interface Options {
  disk?: TestDisk;
  variant?: number;
  ampcb?: string;
  entries?: string;
  isFirstSession?: boolean;
}

/** The player comes on this day of the game. `see` answers what the app is told of each banner. */
async function comeOn(
  day: number,
  { disk, variant = 1, ampcb = '', entries = entry('1_2'), isFirstSession = true }: Options = {},
) {
  const pcbRuntimes = JSON.stringify({ ampcb, ampcb_control: entry('0'), ampcb_var: entries });
  const ads = await startAds({
    disk,
    variant,
    ads: '{"maxAds":[{"banners":[{},{"d":["plain"],"pc":["dear"]}]}]}',
    isFirstSession,
    config: { calendarDayNum: day, maxPCBObj: { initPCB: true, pcbRuntimes } },
  });
  async function see(...revenues: unknown[]) {
    ads.sent.length = 0;
    for (const revenue of revenues) await ads.see('BANNER', revenue);
    return ads.sent.map(({ a, cpmCeil, cpmFloor, adUnits, adUnit }) =>
      [a, cpmCeil, cpmFloor, adUnit ?? adUnits].filter((one) => one !== undefined),
    );
  }
  return { ...ads, see };
}

const times = (count: number, revenue: unknown) => Array(count).fill(revenue);

test('a ceiling holds from when enough banners were seen in each part of a day', async () => {
  const first = await comeOn(2);
  expect(await first.see(...times(90, 0.001))).toEqual([]);
  const next = await comeOn(3, first);
  expect(await next.see(...times(14, 0.001))).toEqual([]);
  expect(await next.see(0.001)).toEqual([
    ['updatedBannerUnitWithCPMCeil', '3.5', '0.0', '{"BANNER":"dear"}'],
    ['newCPMCeilAfterBannerImpression', '3.5', '0.0'],
  ]);
  const again = await comeOn(3, { disk: next.disk, isFirstSession: false });
  expect(again.sent.find(({ a }) => a === 'sessionData')).toMatchObject({ bannerCPMCeil: '3.5', bannerAdUnit: 'dear' });
});

test('ceiling and floor follow from the mean of the latest banners, and of the best and worst', async () => {
  const entries = entry('1', '0^1&16^1', '1.0');
  const first = await comeOn(2, { entries });
  await first.see(...Array.from({ length: 16 }, (_, i) => (i + 1) / 10_000));
  const next = await comeOn(3, { disk: first.disk, entries });
  const told = await next.see(...Array.from({ length: 15 }, (_, i) => (i + 16) / 10_000));
  expect(told.at(-1)).toEqual(['newCPMCeilAfterBannerImpression', '4.8', '0.54']);
  // Before it, the mean had come to where other factors hold.
  expect(next.rows.at(-1)).toBe('ad_tracking_max:banner:price_ceiling_set:4.680000000000001:1.5:2.6:dear::');
});

test('a banner without a revenue counts for nothing, and the record stays whole', async () => {
  const first = await comeOn(2);
  await first.see(0.001, null, 'much', undefined, 0.001);
  const { userNumBannerImpsForTheDay, bannerCPMPerImpression } = recordOf(first.disk);
  expect([userNumBannerImpsForTheDay, bannerCPMPerImpression]).toEqual([2, [1, 1]]);
});

test('who has no ceiling any more begins anew', async () => {
  const first = await comeOn(2);
  await first.see(0.001);
  const next = await comeOn(2, { disk: first.disk, variant: 5, isFirstSession: false });
  expect(recordOf(next.disk).userNumBannerImpsForTheDay).toBe(0);
  await next.see(0.001);
  expect(recordOf(next.disk).userNumBannerImpsForTheDay).toBe(0);
});

/** Whose ceiling is older than the buckets: it is what the last banner has earned. */
const old = { ampcb: '2:100:1:0^1.0-1.0:0-1:10:0.0', record: { isUserEligible: true, hasFeatureStarted: true } };
const path = '/flutter-27-max_pcb.json';
const recordOf = (disk: TestDisk) => JSON.parse(disk.readText(path) ?? '{}');

test('an old ceiling holds until every bucket is full, and moves by more than a tenth only', async () => {
  const disk = new TestDisk({ [path]: JSON.stringify(old.record) });
  const { see } = await comeOn(3, { disk, ampcb: old.ampcb, entries: entry('1', '0^1&16^1') });
  const moved = ['setBannerCPMCeil', 'newCPMCeilAfterBannerImpression'];
  expect(await see(0.001, 0.0009, 0.0011, 0.00111, 0.00099)).toEqual([
    [moved[0], '1.0', '', 'dear'],
    [moved[1], '0.9', ''],
    [moved[1], '1.1', ''],
    [moved[0], '1.11', '', 'dear'],
    [moved[0], '0.99', '', 'dear'],
  ]);
  expect((await see(...times(11, 0.001))).slice(-3)).toEqual([
    [moved[1], '1.0', ''],
    ['updatedBannerUnitWithCPMCeil', '2.5', '0.0', '{"BANNER":"dear"}'],
    [moved[1], '2.5', '0.0'],
  ]);
});
