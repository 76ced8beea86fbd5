import { expect, test } from 'vitest';
import { startWithAdverts } from './testing/startWithAdverts.ts';

test('the popup comes after each visit to the store, pays video after video, and closes after the last', async () => {
  const game = await startWithAdverts({ experiments: { watch_to_earn: 1 } });
  const { BasePopup, GameEconomy, GameScreenState, goTo, privacy, sounds, time, WatchToEarnPopup } = game;
  privacy.setPrivacyPolicyAccepted();
  await goTo('/GameScreen');
  new GameScreenState();
  await time.advance(1000);
  expect(BasePopup.openPopups.value).toEqual([]);
  // Whoever is stuck comes back to the same puzzle each time.
  for (const _ of [1, 2]) {
    await goTo('/StoreScreen');
    await goTo('/GameScreen');
    new GameScreenState();
    await time.advance(1000);
    expect(BasePopup.openPopups.value).toEqual(['WATCH_TO_EARN_POPUP']);
  }

  const before = GameEconomy.cash.value;
  for (const videos of [1, 2, 3, 4]) {
    WatchToEarnPopup.watch();
    await time.advance(1294);
    expect(GameEconomy.cash.value).toBe(before + videos * 25);
    expect(sounds.played.filter((sound) => sound.includes('coin_grant'))).toHaveLength(videos);
    expect(BasePopup.openPopups.value).toHaveLength(1);
    await time.advance(2);
  }
  expect(BasePopup.openPopups.value).toEqual([]);
  expect(`${await game.leaveAndGetRows()}`).toContain(':w2e_popup:auto_close:');
});

test('however quickly a player comes back from the store twice, the album offers the videos once', async () => {
  const game = await startWithAdverts({ experiments: { watch_to_earn: 1 } });
  const { BasePopup, GameAds, goTo, navigation, privacy, time } = game;
  const { CollectionScreenState } = await import('../collection/CollectionScreenState.ts');
  privacy.setPrivacyPolicyAccepted();
  GameAds.isEligibleToSeeW2eIcon.value = true;
  await goTo('/CollectionScreen');
  new CollectionScreenState();
  await time.advance(1000);
  for (const _ of [1, 2]) {
    navigation.push({ name: '/StoreScreen', view: 'StoreScreen' }).close();
    await time.advance(50);
  }
  await time.advance(1000);
  expect(BasePopup.openPopups.value).toEqual(['WATCH_TO_EARN_POPUP']);
});

test.each(['a purchase', 'the game without adverts'])('%s keeps the offer away', async (reason) => {
  const game = await startWithAdverts({ experiments: { watch_to_earn: 1 } });
  const { GameAds, goTo, NoAdsController, StoreLogic, Util } = game;
  GameAds.isEligibleToSeeW2eIcon.value = true;
  const comeFromStore = async () => {
    await goTo('/StoreScreen');
    await goTo('/LandingPageRevamp');
    return GameAds.checkAndShowWatchToEarnPopup();
  };
  expect(await comeFromStore()).toBe(true);
  if (reason === 'a purchase') StoreLogic.record.lastPurchaseTimestamp = Util.getCurrentTimestamp();
  else NoAdsController.isNoAdsPackageBuyer.value = true;
  expect(await comeFromStore()).toBe(false);
});
