import { expect, test, vi } from 'vitest';
import type { Section } from '../../platform/record.ts';
import { startVexo } from '../testing/startVexo.ts';

/** Games 41 and 47 are shown on the wall, and the player taps the second. */
async function start(experimentsInfo: Record<string, number>, options: Parameters<typeof startVexo>[0]) {
  const vexo = await startVexo(options);
  const posted: unknown[] = [];
  const { fetch } = globalThis;
  vi.stubGlobal('fetch', (url: string, init?: RequestInit) => {
    posted.push(init?.body);
    return fetch(url, init);
  });
  vexo.route({ controller: 'experiments', action: 'update', experimentsInfo });
  const show = async () => {
    vexo.Quests.prepareRedirect([41, 47], 'Adwall');
    await vexo.time.advance(0);
  };
  const tap = async (source = 'Adwall') => {
    // Otherwise it is the same tap to the game.
    await vexo.time.advance(1000);
    const { clientId } = vexo.state.init;
    vexo.Quests.redirectToNativeStore(47, clientId === 1 ? '1000000047' : 'com.example.owlquiz', '', source);
    return vexo.calls.at(-1);
  };
  return { ...vexo, posted, show, tap };
}

const plainLink = ['launchUrl', { url: 'itms-apps://game.test/app/id1000000047', isInside: false }];
const iPhone = { clientId: 1, isAttEligible: true, skAdsEnabled: true, skAdsViewThrough: true, iosVersion: '16.4' };

test('an iPhone tells who has sent the player to the store, for as long as the signature is good', async () => {
  const signed = { t: '1000000047', d: 'signature', a: 'network', n: 'nonce', ts: `${Date.parse('2027-01-01T10:00')}` };
  const content = {
    '/skads/sign': JSON.stringify({ s: true, n: { 1: { t: '1000000041', e: 'unknown' }, 2: signed } }),
  };
  const { time, show, tap } = await start({ vexoSKAdNetwork: 1 }, { content, init: iPhone });
  expect(await tap()).toEqual(plainLink);
  await show();
  const args = { target: '1000000047', sign: 'signature', adn: 'network', nonce: 'nonce', flutter: true };
  expect(await tap()).toEqual(['redirectForSKAds', expect.objectContaining(args)]);
  expect(await tap('quest_center')).toEqual(plainLink);
  time.setEpoch(time.epoch() + 3_600_000);
  expect(await tap()).toEqual(plainLink);
});

test.each([
  { iosVersion: '16.4', i: '2.2', f: 0 },
  { iosVersion: '14.4', i: '2.1', f: 1 },
  { iosVersion: '16.4', runtimes: { skvtd: 'channels-Adwall' }, i: '2.1', f: 1 },
])('iOS $iosVersion is asked for a signature of version $i', async ({ iosVersion, runtimes = {}, i, f }) => {
  const options = { env: 'staging', init: { ...iPhone, iosVersion } } as const;
  const { posted, show, route } = await start({ vexoSKAdNetwork: 1, vexoSKAdRedirect: 1 }, options);
  route({ controller: 'remoteRuntimes', action: 'update', runtimes });
  await show();
  const n = { 1: { c: 4, t: '1000000041', f }, 2: { c: 4, t: '1000000047', f } };
  expect(posted).toEqual([`data=${JSON.stringify({ v: iosVersion, s: '0', i, n })}`]);
});

test('where the phone has an installer, a tap installs the game, signed if that was possible', async () => {
  const sign = ({ campaigns }: Section) => {
    expect(JSON.parse(`${campaigns}`)).toEqual({ v: 1, t: 1, n: { 41: { c: 1041 }, 47: { c: 1047 } }, s: 270 });
    const signature = { v: 1, n: 'nonce', ts: 2_000_000_000, d: 'signature' };
    return { signatures: JSON.stringify({ n: { 41: { e: true }, 47: signature } }) };
  };
  const options = { answers: { sign }, app: { areAnyOfTheAppsAvailable: true } };
  const { rows, show, tap } = await start({ vexoSingleTapInstallV2: 1 }, options);
  await show();
  const [, { url }] = (await tap()) ?? ['', {}];
  const { pathname, searchParams } = new URL(`${url}`);
  expect(pathname).toMatch(/\/v2\/delivers\/clickAd\.jsp$/);
  expect(Object.fromEntries(searchParams)).toEqual({
    ...{ siteId: '270', campaignId: '1047', tsti: 'true', updateApp: 'false' },
    ...{ sver: '1', snc: 'nonce', sts: '2000000000', sig: 'signature' },
    dvURL: expect.stringMatching(/\/owls470\?campaign=Adwallsti_v2_1&adgroup=Adwallsti_v2_1_27&creative=Adwall_27&/),
  });
  expect(rows).toContain('Xpromo:trig-redirection:success:sti_v2::Adwall:47');
  // That place isn't known to the installer.
  expect(await tap('outro')).toEqual([
    'launchUrl',
    { url: 'market://details?id=com.example.owlquiz', isInside: false },
  ]);
});
