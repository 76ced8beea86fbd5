import { expect, test } from 'vitest';
import { startWithAdverts } from './testing/startWithAdverts.ts';

/** Asks after a solved puzzle whether the outro offers a video. */
async function start(options: Parameters<typeof startWithAdverts>[0] = {}) {
  const game = await startWithAdverts({ experiments: { w2e_outro: 1 }, level: 10, ...options });
  const isOffered = async (level: number) => {
    game.GameController.puzzleData.currentPuzzle = level;
    game.GameController.updateCurrentPuzzleMeta();
    await game.W2eOutro.isAdsAvailable();
    return game.W2eOutro.shouldShowW2eOutro();
  };
  return { ...game, isOffered };
}

test('a video is offered every fourth puzzle, but not at the end of a country, and first thing on a new day', async () => {
  const first = await start();
  const offers = async ({ isOffered }: typeof first, levels: number[]) => {
    const offered = [];
    for (const level of levels) if (await isOffered(level)) offered.push(level);
    return offered;
  };
  expect(await offers(first, [9, 11, 12, 13, 14, 15, 25, 26])).toEqual([11, 15, 26]);
  first.host.leave();
  expect(await offers(await start({ files: first.files, now: first.time.epoch() }), [27, 29])).toEqual([]);
  expect(await offers(await start({ files: first.files, now: '2026-03-03T10:00' }), [27, 28])).toEqual([27]);
});

test.each([
  { type: 0, reward: 'boostedNormalHint' },
  { type: 1, reward: 'autoWindHint' },
  { type: 2, reward: 'coins' },
] as const)('a video on the outro pays $reward, and this player has other prices', async ({ type, reward }) => {
  const { EconomySpecific, GameAds, GameController, GameEconomy, goTo, QVRuntime, server, time } = await start();
  server.configs.runtimes.w2eo1 = `10:0-8:4-4:${type}:20:60:40:150:1:0:180`;
  QVRuntime.fetchFromServer();
  await time.advance(100);
  expect([GameController.normalHintCost.value, GameController.burstHintCost.value]).toEqual([40, 180]);
  await goTo('/OutroScreen');
  const before = GameEconomy.cash.value;
  await GameAds.showVideoAd('/OutroScreen');
  await time.advance(0);
  if (reward === 'coins') expect(GameEconomy.cash.value).toBe(before + 25);
  else expect(EconomySpecific.getBoosterTimeLeft(reward)).toBe(1200);
  // Here they don't count towards the limit.
  for (let i = 0; i < 4; i++) await GameAds.showVideoAd('/OutroScreen');
  expect(GameAds.getIsW2eLimitReached()).toBe(false);
});
