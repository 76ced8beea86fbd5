import { expect, test, vi } from 'vitest';
import { startAds } from './testing/startAds.ts';

const naming = (unit: string) => JSON.stringify({ maxAds: [{ banners: [{ d: [unit] }] }] });

test.each([
  ['young enough', naming('old'), 59, 200, ['old', 'old']],
  ['too old, and used until there is a newer one', naming('old'), 60, 200, ['old', 'new']],
  ['too old, but all there is', naming('old'), 60, 404, ['old', 'old']],
  ['damaged, which counts as missing', naming('old').slice(1), 0, 200, ['new', 'new']],
  ['missing, and the first session waits', '', 0, 200, ['new', 'new']],
])('the copy of what the servers say is %s', async (_, ads, age, status, units) => {
  vi.stubGlobal('fetch', async (url: string) => {
    const isThere = url === 'http://ads.test/qv_core_web/runtime/27/test/runtime.json';
    return new Response(isThere ? naming('new') : '', { status });
  });
  const { sent, disk, tell, time } = await startAds({ ads, age });
  await time.advance(0);
  await tell('updateSessionInfo', { mediationType: 'max' });
  const computed = sent.filter(({ a }) => a === 'unitsComputed').map(({ adUnits }) => JSON.parse(`${adUnits}`).BANNER);
  expect(computed).toEqual(units);
  expect(disk.readText('/flutter-27-test-runtime.json')).toBe(units[1] === 'new' ? naming('new') : ads);
});
