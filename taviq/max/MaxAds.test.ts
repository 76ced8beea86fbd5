import { expect, test } from 'vitest';
import { startAds } from '../testing/startAds.ts';

/** What the app loads in the first session, and which variants the player was put in. */
async function load(platform: object, { variant = 1, buildNum = 100, ...features } = {}) {
  const { sent } = await startAds({
    ads: JSON.stringify({ maxAds: [platform] }),
    variant,
    config: { buildNum, ...features },
  });
  const { adUnits } = sent.find(({ a }) => a === 'unitsComputed') ?? {};
  const { bannerVariant, interstitialVariant, videoVariant } = sent.find(({ a }) => a === 'sessionData') ?? {};
  return { units: JSON.parse(`${adUnits}`), variants: [bannerVariant, interstitialVariant, videoVariant] };
}

const it = (...units: string[]) => ({ it: units });
const rvb = (...units: string[]) => ({ rvb: units });

test.each([
  ['the own variant', {}, { BANNER: 'B1', INTERSTITIAL: 'I1', RV_BACKFILL: 'R1', VIDEO_1: 'V1', VIDEO_2: 'V2' }],
  ['an unknown variant has those of the first', { variant: 3 }, { BANNER: 'B0', INTERSTITIAL: 'I0', VIDEO_1: null }],
  ['without a build number everybody is in the first', { buildNum: 0 }, { BANNER: 'B0', INTERSTITIAL: 'I0' }],
])('chooses adverts: %s', async (_, options, expected) => {
  const platform = {
    banners: [{ d: ['B0'] }, { d: ['B1'] }],
    interstitials: [{ d: it('I0') }, { d: { ...it('I1'), ...rvb('R1') } }],
    videos: [{}, { d: ['V1', 'V2'] }],
  };
  expect((await load(platform, options)).units).toMatchObject({ VIDEO_3: null, ...expected });
});

test.each([
  ['an older build has adverts of its own', { d: ['D'], bd: ['BD'] }, {}, 'BD'],
  ['which the first variant need not have', { d: ['D'] }, {}, 'D'],
  ['new players have them', { d: ['D'], ec: ['EC'] }, { maxECObj: { initEC: true, ecRuntimes: '0_1:2:3:7' } }, 'EC'],
  [
    'until they are no longer new',
    { d: ['D'], ec: ['EC'] },
    { maxECObj: { initEC: true, ecRuntimes: '0:2:3:0' } },
    'D',
  ],
  ['the DT build has them', { d: ['D'], d_dt: ['DT'] }, { maxDTObj: { initDT: true, dtRuntimes: '0:0:0' } }, 'DT'],
  [
    'or those of the plain one',
    { d: ['D'], ec: ['EC'] },
    { maxDTObj: { initDT: true, dtRuntimes: '0:0:0' }, maxECObj: { initEC: true, ecRuntimes: '0:0:0:7' } },
    'EC',
  ],
])('chooses banners: %s', async (name, banner, features, unit) => {
  const buildNum = name.includes('build has adverts') || name.includes('need not') ? 1200 : 0;
  const { units, variants } = await load({ banners: [{ buildNum, ...banner }] }, { variant: 0, ...features });
  expect([units.BANNER, variants]).toEqual([unit, [0, 0, 0]]);
});
