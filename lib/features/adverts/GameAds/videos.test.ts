import { expect, test } from 'vitest';
import { look } from '../../quests/testing/asPlayer.ts';
import { startWithAdverts } from '../testing/startWithAdverts.ts';

/** The player is on the puzzle, and knows what its video button is for. */
async function start(options: Parameters<typeof startWithAdverts>[0] = {}) {
  const game = await startWithAdverts(options);
  const { GameAds, goTo, ScreenActions, time } = game;
  GameAds.record.isW2eInfoAccepted = true;
  await goTo('/GameScreen');
  const watch = async () => {
    ScreenActions.w2e();
    await time.advance(2000);
  };
  return { ...game, watch, coins: () => game.GameEconomy.cash.peek() };
}

test('a video pays once when it was watched to its end, however often that is told', async () => {
  const { coins, GameAds, getCalls, host, ScreenActions, time, watch } = await start();
  const tell = (method: string) => host.send({ route: 'mediation', action: 'flutterNativeCall', method });
  const before = coins();
  // Two quick taps start one video.
  ScreenActions.w2e();
  await watch();
  expect(getCalls('showAnyRVPlacementAvailable')).toHaveLength(1);
  expect(coins()).toBe(before + 25);
  tell('grantVideoReward');
  await time.advance(0);
  expect(coins()).toBe(before + 25);

  for (const outcome of ['closed', 'refused'] as const) {
    host.next('advert', outcome);
    await watch();
    expect(coins()).toBe(before + 25);
  }
  host.answer('mediation', ({ a }) => a !== undefined);
  await watch();
  // Popups wait for its end.
  expect(GameAds.isAdvertOpen.value).toBe(true);
  tell('grantVideoReward');
  tell('grantVideoReward');
  await time.advance(0);
  expect([GameAds.isAdvertOpen.value, coins()]).toEqual([false, before + 50]);
});

test('a watched video counts for its quest', async () => {
  const first = await start();
  await first.time.advance(30_000);
  // The quests of the day come on the third.
  const game = await start({ files: first.files, server: first.server, now: '2026-03-04T10:00' });
  await game.time.advance(30_000);
  await game.watch();
  game.host.next('advert', 'closed');
  await game.watch();
  expect(look(game).d2).toMatch(' 1/');
});

test('an app that never tells the end of a video keeps popups and other videos away for minutes, not for good', async () => {
  const { GameAds, host, time, watch } = await start();
  const asked: unknown[] = [];
  host.answer('mediation', ({ a }) => asked.push(a) > 0);
  await watch();
  await watch();
  expect(asked.filter((a) => a === 'showAnyRVPlacementAvailable')).toHaveLength(1);
  expect(GameAds.isAdvertOpen.value).toBe(true);
  await time.advance(180_000);
  expect(GameAds.isAdvertOpen.value).toBe(false);
});

test('whoever waits for the end of a video that is never told goes on after minutes, and a late reward still comes', async () => {
  const { coins, GameAds, host, time } = await start();
  host.answer('mediation', () => true);
  const before = coins();
  const ends: boolean[] = [];
  await GameAds.showVideoAd('puzzle', (isWatched) => ends.push(isWatched));
  await time.advance(180_000);
  expect(ends).toEqual([false]);
  host.send({ route: 'mediation', action: 'flutterNativeCall', method: 'grantVideoReward' });
  await time.advance(0);
  expect([ends, coins()]).toEqual([[false], before + 25]);
});

test('a video that was watched to its end is paid with the next start when the game ends before it is closed', async () => {
  const first = await start();
  const { host, GameAds, time } = first;
  host.answer('mediation', () => true);
  const before = first.coins();
  await first.watch();
  GameAds.noteWatched();
  await time.advance(0);

  const next = await start({ files: first.files, now: time.epoch() });
  // The app has lived on, and tells how the video has ended.
  next.host.send({ route: 'mediation', action: 'flutterNativeCall', method: 'rewardedVideoClosed' });
  await next.time.advance(0);
  await next.GameAds.payLastVideo();
  expect(next.coins()).toBe(before + 25);
  const last = await start({ files: next.files, now: next.time.epoch() });
  await last.watch();
  await last.GameAds.payLastVideo();
  expect(last.coins()).toBe(before + 50);
});

test('whoever wants a video before the last game’s is paid loses nothing, and has nothing twice', async () => {
  const first = await start();
  first.host.answer('mediation', () => true);
  const before = first.coins();
  await first.watch();
  first.GameAds.noteWatched();
  await first.time.advance(0);

  const { coins, GameAds, host, watch } = await start({ files: first.files, now: first.time.epoch() });
  host.next('advert', 'closed');
  await watch();
  expect(coins()).toBe(before + 25);
  host.answer('mediation', () => true);
  await watch();
  GameAds.noteWatched();
  await GameAds.payLastVideo();
  expect(coins()).toBe(before + 25);
});

test('four videos in an hour are the most, also after a restart, until the hour is over', async () => {
  const first = await start();
  const before = first.coins();
  for (let i = 0; i < 5; i++) await first.watch();
  expect(first.coins()).toBe(before + 100);
  expect(first.GameAds.getIsW2eLimitReached()).toBe(true);
  first.host.leave();

  const next = await start({ files: first.files, now: first.time.epoch() });
  await next.watch();
  expect(next.coins()).toBe(before + 100);
  // The phone was asleep over the very second.
  next.time.setEpoch(next.time.epoch() + 3_600_000);
  await next.time.advance(1000);
  expect(next.GameAds.getIsW2eLimitReached()).toBe(false);
  await next.watch();
  expect(next.coins()).toBe(before + 125);
  // The phone's clock was a month ahead.
  for (let i = 0; i < 3; i++) await next.watch();
  next.time.setEpoch(next.time.epoch() - 30 * 86_400_000);
  await next.watch();
  expect(next.coins()).toBe(before + 225);
});

test('a film in the place of a video takes none away: the button goes on telling that there are some', async () => {
  const { GameAds, host, time, watch } = await start();
  await time.advance(30_000);
  for (let i = 0; i < 3; i++) await watch();
  const films = host.calls.filter(({ args }) => (args as { method?: string }).method === 'closeRewardedVideo');
  expect(films).toHaveLength(1);
  expect(GameAds.isW2eAddAvailableLocal.value).toBe(3);
});

test('a player without a network, or without a video, hears why', async () => {
  const { coins, host, leaveAndGetRows, server, time, watch } = await start();
  const before = coins();
  host.always('advert', 'refused');
  await watch();
  const { fetch } = server;
  server.fetch = () => Promise.reject(new TypeError('No network'));
  await time.advance(60_000);
  await watch();
  server.fetch = fetch;
  expect(coins()).toBe(before);
  const rows = (await leaveAndGetRows()).flatMap((row) => row.match(/:w2e:click:.*?:(\w*):/)?.[1] ?? []);
  expect(rows).toEqual(['not_available', 'offline']);
});

test('they are unlocked for good: by a level, or by too few coins', async () => {
  const { GameAds, GameController, GameEconomy, ...first } = await startWithAdverts({ level: 13 });
  GameEconomy.cash.value = 100;
  GameAds.checkAndUnlockW2e();
  expect(GameAds.getIsW2eUnlocked()).toBe(false);
  GameEconomy.cash.value = 99;
  GameAds.checkAndUnlockW2e();
  expect(GameAds.getIsW2eUnlocked()).toBe(true);
  GameController.saveData();
  const next = await startWithAdverts({ level: 1, files: first.files });
  expect(next.GameAds.getIsW2eUnlocked()).toBe(true);
  const outside = await startWithAdverts({ files: first.files, experiments: { taviq_w2e: 0 } });
  expect(outside.GameAds.getIsW2eUnlocked()).toBe(false);
});

test('a new player reads first what videos are for, until they have read enough', async () => {
  const { BasePopup, coins, GameAds, ScreenActions, time } = await start();
  const { watch } = await import('../W2EInfoPopup.ts');
  GameAds.record.isW2eInfoAccepted = false;
  const before = coins();
  for (const isEnough of [false, true]) {
    ScreenActions.w2e();
    await time.advance(1000);
    expect(BasePopup.openPopups.value).toEqual(['W2E_INFO_POPUP']);
    watch(isEnough);
    await time.advance(1000);
    expect(BasePopup.openPopups.value).toEqual([]);
  }
  ScreenActions.w2e();
  await time.advance(1000);
  expect(coins()).toBe(before + 75);
});

test("a video in the app's own store pays too, and the store shows it", async () => {
  const { coins, host, time } = await start();
  const { coinCount } = await import('../../store/coinStore/StoreController.ts');
  const before = coins();
  await host.openCoinStore();
  await time.advance(0);
  expect(coinCount.value).toBe(`${before}`);
  host.transport.call('showVideo', {});
  await time.advance(200);
  expect([coins(), coinCount.value]).toEqual([before + 25, `${before + 25}`]);
});

test('a player whose wallet is full hears so, and is not congratulated on coins that never came', async () => {
  const { coins, GameEconomy, sounds, time, watch } = await start();
  const { running } = await import('../../../../platform/navigation/apps.ts');
  const toasts = () =>
    running()
      .above.peek()
      .map(({ page }) => page.props);
  GameEconomy.cash.value = 99_990;
  await watch();
  expect(toasts()).toMatchObject([{ text: expect.stringContaining('maximum coin balance') }]);
  await time.advance(4000);
  expect(toasts()).toEqual([]);
  expect(sounds.played.filter((sound) => sound.includes('coin_grant'))).toEqual([]);
  expect(coins()).toBe(99_990);
});
