import { expect, test } from 'vitest';
import type { TestDisk } from '../../platform/testing/disk.ts';
import { startAds } from '../testing/startAds.ts';

const segments = { d: ['D'], ec: ['new'], pcV2: ['0to5', '5to10', '10plus'] };

interface Session {
  disk?: TestDisk;
  ironsourceVariant?: number;
  calendarDay?: number;
  buildNum?: number;
  isLimitAdTracking?: boolean;
  ecInfo?: string;
  dtInfo?: string;
}

/** The app plays adverts of the other service. `units` is the player's segment, and what marks it. */
async function come({ disk, ...session }: Session = {}) {
  const variants = [{ ...segments, bd: ['BD'], buildNum: 90 }, segments, { ...segments, buildNum: 90 }];
  const ads = await startAds({ disk, ads: JSON.stringify({ ironSourceAds: [variants] }) });
  const pcInfo = JSON.stringify({
    initPC: true,
    pcRuntimes: JSON.stringify({ ampcb_control: '1:2:3:4', ampcb_var: '' }),
  });
  const info = {
    mediationType: 'ironSource',
    ironsourceVariant: 1,
    calendarDay: 2,
    buildNum: 100,
    isFirstSession: true,
    pcInfo,
    ...session,
  };
  await ads.tell('updateSessionInfo', info);
  const units = JSON.parse(`${ads.sent.findLast(({ a }) => a === 'unitsComputed')?.adUnits}`);
  async function see(...cpms: number[]) {
    ads.sent.length = 0;
    for (const cpm of cpms) await ads.see('BANNER', cpm / 1000);
    return ads.sent.map(({ pcBucket }) => pcBucket);
  }
  return { ...ads, units, see };
}

test.each([
  ['everybody', {}, ['D', '', '']],
  ['who has an older build', { ironsourceVariant: 2, buildNum: 80 }, ['BD', '', '']],
  ['of the DT build has none of their own', { dtInfo: '{"initDT":true,"dtRuntimes":"1"}' }, ['D', '', '']],
  ['new to the game', { ecInfo: '{"initEC":true,"ecRuntimes":"1_2:2"}' }, ['D', 'new', '']],
  ['no longer new', { ecInfo: '{"initEC":true,"ecRuntimes":"1_2:1"}' }, ['D', '', '']],
])('the segment of a player: %s', async (_, session, expected) => {
  expect(Object.values((await come(session)).units)).toEqual(expected);
});

test('the third banner chooses a price range, by the mean of the latest four', async () => {
  const { see, rows, disk } = await come();
  expect(await see(0.05, 0.05)).toEqual([]);
  expect(await see(0.05, 0.05, 0.05, 0.25, 0.05)).toEqual(['5to10', '10plus']);
  expect(rows.at(-1)).toBe('ad_tracking_is:banner:price_ceiling_set:10plus:10.0::::');
  const next = await come({ disk });
  expect(next.units.pcBucket).toBe('10plus');
  const other = await come({ disk, isLimitAdTracking: true });
  expect(other.units.pcBucket).toBe('');
});
