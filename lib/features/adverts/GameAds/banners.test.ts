import { expect, test } from 'vitest';
import { startWithAdverts } from '../testing/startWithAdverts.ts';

/** On level 20, which is the first with banners. `told` is what the app has heard of them since it was last asked. */
async function start(experiments = {}) {
  const game = await startWithAdverts({ level: 20, experiments });
  const told = () =>
    game.host.calls.splice(0).flatMap(({ args }) => {
      const { a, screen } = args as Record<string, unknown>;
      return a === 'showPlacement' || a === 'hidePlacement' ? [`${a} ${screen}`] : [];
    });
  told();
  return { ...game, told };
}

test('a banner is there on the puzzle from level 20 on, and for nobody who has bought it away', async () => {
  const { GameController, goTo, NoAdsController, told } = await start();
  await goTo('/GameScreen');
  expect(told()).toEqual(['showPlacement puzzle']);
  await goTo('/LandingPageRevamp');
  expect(told()).toEqual(['hidePlacement linear_progression']);
  GameController.puzzleData.currentPuzzle = 19;
  await goTo('/GameScreen');
  expect(told()).toEqual(['hidePlacement puzzle']);
  GameController.puzzleData.currentPuzzle = 20;
  await goTo('/OutroScreen');
  NoAdsController.noAdsPurchaseComplete();
  expect(told()).toEqual(['showPlacement outro', 'hidePlacement outro']);
});

test('a banner that stands below a popup goes with it when another screen comes', async () => {
  const { goTo, time, told, WatchToEarnPopup } = await start({ banner_surfacing: 1 });
  await goTo('/LandingPageRevamp');
  WatchToEarnPopup.show();
  await time.advance(0);
  await goTo('/CollectionScreen');
  expect(told().slice(-2)).toEqual(['showPlacement linear_progression-w2e_popup', 'hidePlacement collection']);
});

test('a banner makes way for what runs in place of the game, and comes back', async () => {
  const { goTo, navigation, time, told, Util } = await start();
  navigation.setViews({ StoreView: async () => ({ StoreView: () => null }) });
  await goTo('/GameScreen');
  Util.runApp({ view: 'StoreView' });
  await time.advance(0);
  // The app sends its store again.
  Util.runApp({ view: 'StoreView' });
  await time.advance(0);
  expect(told()).toEqual(['showPlacement puzzle', 'hidePlacement puzzle']);
  Util.closeApp();
  await time.advance(0);
  expect(told()).toEqual(['showPlacement puzzle']);
});

test('a banner that failed is asked for again every ten seconds, until it is there', async () => {
  const { goTo, host, time, told } = await start();
  let isThere = false;
  host.answer('mediation', () => isThere);
  await goTo('/GameScreen');
  await time.advance(20_000);
  expect(told()).toHaveLength(3);
  isThere = true;
  await time.advance(30_000);
  expect(told()).toHaveLength(1);
});

test('an answer that comes when the player has gone on brings no banner to other screens', async () => {
  const { goTo, host, time, told } = await start();
  let answer = (_isThere: boolean) => {};
  host.answer('mediation', ({ a }) => a !== 'showPlacement' || new Promise((resolve) => (answer = resolve)));
  await goTo('/GameScreen');
  await goTo('/LandingPageRevamp');
  answer(false);
  await time.advance(30_000);
  expect(told()).toEqual(['showPlacement puzzle', 'hidePlacement linear_progression']);
});
