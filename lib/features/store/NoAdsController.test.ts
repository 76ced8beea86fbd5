import { expect, test, vi } from 'vitest';
import { startGame } from '../../testing/startGame.ts';

/** There is always an advert, and nothing against showing it. */
vi.mock('../adverts/GameAds.ts', async (importOriginal) => ({
  ...(await importOriginal<object>()),
  isInterstitialAvailableLocal: true,
  canShowInterstitialAds: () => true,
}));

async function start(experiments = {}) {
  const game = await startGame({ run: true, experiments: { no_ads: 1, ...experiments } });
  game.GameController.setPrivacyPolicyAccepted();
  game.GameController.puzzleData.currentPuzzle = 20;
  await game.time.advance(100);
  /** A puzzle was solved, with so many adverts before it today. */
  const goOn = async (adverts: number) => {
    game.GameAds.interstitialsViewedTodayCount.value = adverts;
    game.NoAdsController.checkAndSetSurfacingOfNoAdsPopup('/OutroScreen');
    game.navigation.replaceAll({ name: '/GameScreen', view: 'GameScreen' });
    new game.GameScreenState();
    await game.time.advance(1000);
    return game.BasePopup.openPopups.value;
  };
  return { ...game, goOn };
}

test('from the second advert on, a game without them is offered once a day, as often as it may be', async () => {
  const { goOn, NoAdsController, QVRuntime, server, time } = await start();
  expect(await goOn(0)).toEqual([]);
  expect(await goOn(1)).toEqual(['NO_ADS_POPUP']);
  expect(await goOn(2)).toEqual([]);
  NoAdsController.isPopupShownForTheDay.value = false;
  server.configs.runtimes.na = '1';
  QVRuntime.fetchFromServer();
  await time.advance(100);
  expect(await goOn(1)).toEqual([]);
});

test.each([
  { experiments: {}, price: 'noads_6' },
  { experiments: { no_ads_pricing: 1, iap_bundles: 1 }, price: 'noads_10' },
])('bought for $price, it takes the offer away and lasts', async ({ experiments, price }) => {
  const game = await start(experiments);
  await game.goOn(1);
  await game.NoAdsController.buyNoAdsPackage();
  await game.time.advance(1000);
  expect(game.BasePopup.openPopups.value).toEqual([]);
  expect(game.GameEconomy.cash.value).toBe(200);
  expect(`${await game.leaveAndGetRows()}`).toContain(`:purchase_success::${price}:`);
  const next = await startGame({ run: true, files: game.files });
  expect(next.NoAdsController.isNoAdsPackageBuyer.value).toBe(true);
});
