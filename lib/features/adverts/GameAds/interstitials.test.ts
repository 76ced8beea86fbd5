import { expect, test } from 'vitest';
import { startWithAdverts } from '../testing/startWithAdverts.ts';

type Game = Awaited<ReturnType<typeof startWithAdverts>>;

/** Solves puzzles, and comes to the next one each time. Answers how many adverts there were on the way. */
async function solve(game: Game, puzzles: number): Promise<number> {
  const { completion, getCalls, goTo, GameScreenState, time } = game;
  const before = getCalls('showAnyITPlacementAvailable').length;
  for (let i = 0; i < puzzles; i++) {
    completion.completePuzzle();
    await goTo('/OutroScreen');
    await goTo('/GameScreen');
    const screen = new GameScreenState();
    await time.advance(2000);
    screen.dispose();
  }
  return getCalls('showAnyITPlacementAvailable').length - before;
}

test('adverts begin after level 26, and leave room for two puzzles and three minutes', async () => {
  const game = await startWithAdverts({ level: 25 });
  const { getCalls, time, Util } = game;
  expect(await solve(game, 1)).toBe(0);
  expect(await solve(game, 1)).toBe(1);
  const next = Number((getCalls('setTimeForNextInterstitial').at(-1) as { timeInSeconds: string }).timeInSeconds);
  expect(next - Util.getCurrentTimestamp()).toBe(178);
  expect(await solve(game, 2)).toBe(0);
  await time.advance(180_000);
  expect(await solve(game, 1)).toBe(1);
});

test('an offer that is due with an advert comes with the next puzzle', async () => {
  const game = await startWithAdverts({ level: 25, experiments: { iap_bundles: 1 } });
  const { BasePopup, DealsLogic, GameEconomy } = game;
  await solve(game, 1);
  GameEconomy.cash.value = 100;
  DealsLogic.init(false);
  expect(await solve(game, 1)).toBe(1);
  expect(BasePopup.openPopups.value).toEqual([]);
  expect(await solve(game, 1)).toBe(0);
  expect(BasePopup.openPopups.value).toEqual(['LIGHTNING_DEAL_POPUP']);
});

/** Solves the puzzle by the rules that have an advert before the outro. */
async function startBeforeOutro() {
  const game = await startWithAdverts({ experiments: { intl_surfacing: 1 } });
  const { GameAds, GameScreenState, goTo, navigation, ScreenActions, time } = game;
  GameAds.puzzlesCompletedSinceLastIntestitial.value = 1;
  await goTo('/GameScreen');
  const screen = new GameScreenState();
  await time.advance(1000);
  ScreenActions.forcePuzzleComplete();
  return { ...game, screen, page: () => navigation.current()?.name };
}

test.each(['watched', 'refused'] as const)('an advert before the outro that is %s leads there', async (outcome) => {
  const { getCalls, host, page, time } = await startBeforeOutro();
  host.next('advert', outcome);
  await time.advance(1600);
  expect(getCalls('showAnyITPlacementAvailable')).toHaveLength(1);
  expect(page()).toBe('/OutroScreen');
});

test('an advert that has failed before the app says that it is shown leads there too', async () => {
  const { GameAds, host, page, time } = await startBeforeOutro();
  const tell = (method: string) => host.send({ route: 'mediation', action: 'flutterNativeCall', method });
  host.answer('mediation', ({ a }) => {
    if (a === 'showAnyITPlacementAvailable') tell('interstitialAdViewFail');
    if (a === 'showAnyRVPlacementAvailable') tell('rewardedVideoViewFail');
    return true;
  });
  await time.advance(3000);
  expect(page()).toBe('/OutroScreen');
  expect(await GameAds.showVideoAd('/OutroScreen')).toBe(false);
});

test('an advert before the outro whose end is never told leads there after minutes', async () => {
  const { host, page, time } = await startBeforeOutro();
  host.answer('mediation', () => true);
  await time.advance(170_000);
  expect(page()).toBe('/GameScreen');
  await time.advance(15_000);
  expect(page()).toBe('/OutroScreen');
});

test('an app that never answers keeps no later advert away', async () => {
  const { GameAds, host, time } = await startWithAdverts();
  GameAds.puzzlesCompletedSinceLastIntestitial.value = 2;
  for (const silent of ['isAnyPlacementAvailable', 'showAnyITPlacementAvailable']) {
    host.answer('mediation', ({ a }) => (a === silent ? new Promise(() => {}) : true));
    const isShown = GameAds.showInterstitialAds('puzzle', 'main_puzzle');
    await time.advance(179_000);
    expect([GameAds.isAdvertOpen.value, await GameAds.showVideoAd('puzzle')]).toEqual([true, false]);
    await time.advance(1000);
    expect([await isShown, GameAds.isAdvertOpen.value]).toEqual([false, false]);
  }
  host.answer('mediation', () => true);
  expect(await GameAds.showInterstitialAds('puzzle', 'main_puzzle')).toBe(true);
});

test('an advert that comes too late takes nobody back', async () => {
  const { goTo, host, page, screen, time } = await startBeforeOutro();
  let show = (_isShown: boolean) => {};
  host.answer('mediation', ({ a }) =>
    a === 'showAnyITPlacementAvailable' ? new Promise<boolean>((resolve) => (show = resolve)) : true,
  );
  await time.advance(8000);
  expect(page()).toBe('/OutroScreen');
  screen.dispose();
  show(true);
  await goTo('/GameScreen');
  host.send({ route: 'mediation', action: 'flutterNativeCall', method: 'interstitialAdDismiss' });
  await time.advance(100);
  expect(page()).toBe('/GameScreen');
});

test.each([
  { level: 26, solved: 2, runtimes: {}, isDue: true },
  { level: 25, solved: 2, runtimes: {}, isDue: false },
  { level: 26, solved: 1, runtimes: {}, isDue: false },
  { level: 26, solved: 1, runtimes: { id: '10:1:0:0' }, isDue: true },
  { level: 26, solved: 1, runtimes: { id: '10:x:0:0' }, isDue: false },
  { level: 124, solved: 2, variant: 3, runtimes: { idv3: '10:125:2-3:180-120:0-0' }, isDue: true },
  { level: 125, solved: 2, variant: 3, runtimes: { idv3: '10:125:2-3:180-120:0-0' }, isDue: false },
])('on level $level after $solved puzzles, with $runtimes, one is due: $isDue', async (conditions) => {
  const { level, solved, runtimes, variant = 1, isDue } = conditions;
  const game = await startWithAdverts({ level, experiments: { taviq_interstitial: variant } });
  const { GameAds, NoAdsController, QVRuntime, server, time } = game;
  Object.assign(server.configs.runtimes, runtimes);
  QVRuntime.fetchFromServer();
  await time.advance(100);
  GameAds.puzzlesCompletedSinceLastIntestitial.value = solved;
  expect(GameAds.canShowInterstitialAds('main_puzzle')).toBe(isDue);
  NoAdsController.isNoAdsPackageBuyer.value = true;
  expect(GameAds.canShowInterstitialAds('main_puzzle')).toBe(false);
});

test('some players have videos between puzzles when there is nothing else', async () => {
  const runtimes = 'aitc_var1,1_1:0_1:0.5_1:1.0_2:30';
  const files = { '/flutter-27-local-QVRuntime.json': JSON.stringify({ r: runtimes }) };
  const first = await startWithAdverts({ files, experiments: { taviq_IT_caching: 1 } });
  const play = async ({ GameAds, getCalls }: typeof first) => {
    GameAds.puzzlesCompletedSinceLastIntestitial.value = 2;
    await GameAds.showInterstitialAds('puzzle', 'main_puzzle');
    return getCalls('showAnyITPlacementAvailable').at(-1);
  };
  expect(await play(first)).toMatchObject({ placementNames: 'INTERSTITIAL', itCachingEnabled: false });
  first.host.leave();
  const later = { files: first.files, experiments: { taviq_IT_caching: 1 }, now: '2026-04-02T10:00' };
  expect(await play(await startWithAdverts(later))).toEqual({
    placementNames: 'INTERSTITIAL:VIDEO_1:VIDEO_2:RV_BACKFILL',
    screen: 'puzzle',
    puzzleInfo: '',
    itCachingEnabled: true,
    rvMultiplierValue: '1.0',
    rvbMultiplierValue: '2.0',
  });
});
