import { expect, test, vi } from 'vitest';
import { startAds } from './testing/startAds.ts';

test('hears later what was said before it had loaded, and has no adverts until then', async () => {
  vi.resetModules();
  const AdMonetization = await import('./AdMonetization.ts');
  const ask = (method: string) => AdMonetization.route({ action: 'flutterGameCall', method });
  const isStarted = ask('getQVRewardedPlayStarted');
  AdMonetization.route({ action: 'flutterGameCall', method: 'setQVRewardedPlayStarted', val: true });
  const isStartedThen = ask('getQVRewardedPlayStarted');
  expect(await ask('isAnyPlacementAvailable')).toBe(false);
  expect(await ask('showPlacement')).toBe(false);
  await AdMonetization.init({} as never);
  expect([await isStarted, await isStartedThen]).toEqual([false, true]);
});

test("hands the game's wishes to the app, and takes no answer for a no", async () => {
  const app = { isAnyPlacementAvailable: true, hidePlacement: true };
  const { play, sent } = await startAds({ app });
  sent.length = 0;
  expect(await play('isAnyPlacementAvailable', { placementNames: 'VIDEO_1:VIDEO_2' })).toBe(true);
  const request = { placementNames: 'VIDEO_1', screen: 'puzzle', puzzleInfo: '', rvCachingEnabled: false };
  expect(await play('showAnyRVPlacementAvailable', request)).toBe(false);
  const banner = { placementName: 'BANNER', screen: 'puzzle', puzzleInfo: '' };
  expect(await play('showPlacement', banner)).toBe(undefined);
  expect(await play('hidePlacement', banner)).toBe(true);
  play('setTimeForNextInterstitial', { timeInSeconds: 180 });
  play('onPuzzleClearSendData', { puzzleType: 'main_puzzle', puzzleClearTime: 40 });
  expect(sent).toEqual([
    { a: 'isAnyPlacementAvailable', colonSeparatedPlacementNames: 'VIDEO_1:VIDEO_2' },
    { a: 'showAnyRVPlacementAvailable', ...request },
    { a: 'showPlacement', ...banner },
    { a: 'hidePlacement', ...banner },
    { a: 'setTimeForNextInterstitial', timeInSeconds: '180' },
    { a: 'onPuzzleClearSendData', puzzleType: 'main_puzzle', puzzleClearTime: '40' },
  ]);
});

test('tells the game what became of its adverts', async () => {
  const config = {
    updatePlacementLoadStatus: vi.fn(),
    afterViewCallback: vi.fn(),
    afterClickCallback: vi.fn(),
    grantVideoReward: vi.fn(),
  };
  const { tell } = await startAds({ config });
  const hear = (method: string, more = {}) => tell('flutterNativeCall', { method, ...more });
  hear('updatePlacementLoadStatus', { success: 'TRUE', adUnitName: 'BANNER' });
  hear('updatePlacementLoadStatus', { success: 'yes', adUnitName: 'VIDEO_1' });
  hear('afterView', { adUnit: { trackP: 'banner' } });
  hear('afterClick');
  hear('grantVideoReward');
  // The game has no wish to hear of it.
  await hear('rewardedVideoClosed');
  expect(config.updatePlacementLoadStatus.mock.calls).toEqual([
    [true, 'BANNER'],
    [false, 'VIDEO_1'],
  ]);
  expect(config.afterViewCallback).toHaveBeenCalledWith({ trackP: 'banner' });
  expect(config.afterClickCallback).toHaveBeenCalledWith({});
  expect(config.grantVideoReward).toHaveBeenCalledOnce();
});

test('a player who opts out has adverts without consent at once, and still sees it after the next start', async () => {
  const config = { checkAndGrantMediationConsent: () => void ads.play('revokeConsent') };
  const ads = await startAds({ config });
  const consents = () => ads.sent.flatMap(({ a }) => (/Consents$/.test(`${a}`) ? [a] : []));
  const optOut = (optedOut: boolean) =>
    ads.tell('updateConsentFromDart', { currentStatus: !optedOut, optedOut, optOutReason: '' });
  expect(await ads.tell('getCurrentMediationConsentStatus')).toBe(true);
  await optOut(false);
  expect(consents()).toEqual([]);
  await optOut(true);
  await optOut(false);
  expect(consents()).toEqual(['revokeAllConsents', 'grantAllConsents']);
  await ads.play('checkMediationConsent');
  expect(await ads.tell('getCurrentMediationConsentStatus')).toBe(false);
});
