import { expect, test } from 'vitest';
import type { TestDisk } from '../../platform/testing/disk.ts';
import { startAds } from '../testing/startAds.ts';

async function comeOn(
  day: number,
  { disk, entry = '2:25:25:0^7.0-4.0:0^0.5-0.8:30:2:1.0' }: { disk?: TestDisk; entry?: string } = {},
) {
  const pcfitRuntimes = JSON.stringify({ ampcf_it_control: `0_1:${entry}`, ampcf_it_var: '' });
  const ads = await startAds({
    disk,
    ads: '{"maxAds":[{"interstitials":[{"d":{"it":["plain"]},"pc":{"it":["dear"]}}]}]}',
    config: { calendarDayNum: day, maxPCFITObj: { initPCFIT: true, pcfitRuntimes } },
  });
  async function see(cpms: number[]) {
    ads.sent.length = 0;
    for (const cpm of cpms) await ads.see('INTERSTITIAL', cpm / 1000);
    return ads.sent.map(({ a, interstitialCPMCeil, interstitialCPMFloor, updateAdUnit }) => [
      a,
      interstitialCPMCeil,
      interstitialCPMFloor,
      updateAdUnit,
    ]);
  }
  return { ...ads, see };
}

const upTo = (count: number) => Array.from({ length: count }, (_, i) => i + 1);

test('the 25th advert since the second day gives the next ones a ceiling and a floor', async () => {
  const first = await comeOn(1);
  expect(await first.see(upTo(30))).toEqual([]);
  const next = await comeOn(2, first);
  expect(await next.see(upTo(25))).toEqual([['setInterstitialCPMCeil', '91.0', '3.2', 'true']]);
  expect(next.sent[0]).toMatchObject({
    interstitialAdUnit: 'dear',
    timeLimitForAdReload: '30',
    reloadCapPerImpression: '2',
  });
  const again = await comeOn(2, next);
  expect(again.sent.find(({ a }) => a === 'sessionData')).toMatchObject({
    interstitialCPMCeil: '91.0',
    updateAdUnit: 'false',
  });
  // The oldest makes room.
  expect(await again.see([100])).toEqual([['setInterstitialCPMCeil', '118.72', '4.0', 'false']]);
});

test.each([
  [3, '7.0'],
  [7, '6.0'],
  [10, '5.0'],
  [12, '5.0'],
])('after %i adverts the ceiling is %s times as high as their mean', async (count, ceiling) => {
  const entry = '0:3:25:0^7.0-1.0&5^6.0-1.0&10^5.0-1.0:0^1.0-1.0:30:2:1.0';
  expect((await (await comeOn(0, { entry })).see(Array(count).fill(1))).at(-1)?.[1]).toBe(ceiling);
});
