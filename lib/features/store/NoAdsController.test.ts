import { expect, test } from 'vitest';
import { startGame } from '../../testing/startGame.ts';

/** Adverts come between puzzles. */
async function start(experiments = {}) {
  const game = await startGame({ run: true, experiments: { no_ads: 1, taviq_interstitial: 1, ...experiments } });
  const { GameAds, GameController, NoAdsController, navigation, privacy, time } = game;
  privacy.setPrivacyPolicyAccepted();
  GameController.puzzleData.currentPuzzle = 30;
  await GameAds.startAds();
  await time.advance(2000);
  /** Solves a puzzle, after so many adverts today, and comes to the next one. */
  const goOn = async (adverts: number) => {
    GameAds.record.interstitialsViewedTodayCount = adverts;
    GameAds.puzzlesCompletedSinceLastIntestitial.value = 2;
    NoAdsController.checkAndSetSurfacingOfNoAdsPopup('/OutroScreen');
    navigation.replaceAll({ name: '/GameScreen', view: 'GameScreen' });
    new game.GameScreenState();
    await time.advance(1000);
    return game.BasePopup.openPopups.value;
  };
  return { ...game, goOn };
}

test('the no-ads popup opens from the second advert of a day on, once a day, up to its limit', async () => {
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

test('after a game without adverts was offered, a deal waits for the next puzzle', async () => {
  const { goOn, BasePopup, completion, DealsLogic, GameEconomy, navigation, time } = await start({ iap_bundles: 1 });
  GameEconomy.cash.value = 100;
  DealsLogic.checkAndStartLightningDeal();
  expect(await goOn(1)).toEqual(['NO_ADS_POPUP']);
  navigation.back();
  await time.advance(10_000);
  expect(BasePopup.openPopups.value).toEqual([]);
  completion.completePuzzle();
  expect(await goOn(2)).toEqual(['LIGHTNING_DEAL_POPUP']);
});

test.each([
  { experiments: {}, price: 'noads_6' },
  { experiments: { no_ads_pricing: 1, iap_bundles: 1 }, price: 'noads_10' },
])('buying $price closes the popup, and lasts over a restart', async ({ experiments, price }) => {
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
