import { expect, test } from 'vitest';
import { type Game, startGame } from '../../../testing/startGame.ts';

/** The player has come from the quest centre, and cancels every purchase. */
async function open(iap_bundles: number): Promise<Game & { genus: string }> {
  const game = await startGame({ run: true, experiments: { iap_bundles } });
  await game.time.advance(1000);
  game.host.always('purchase', 'canceled');
  const page = game.ScreenTransition.storeScreenRoute('quest_center');
  game.navigation.push(page);
  return { ...game, genus: (page.props as { trackGenus: string }).trackGenus };
}

async function told({ leaveAndGetRows }: Game): Promise<string[]> {
  const rows = await leaveAndGetRows();
  return rows.flatMap((row) => row.match(/:dialog:.*?:((mini_)?store:\w+:\w*:\w*)/)?.[1] ?? []);
}

test('the plain store offers one price for no adverts, and tells of each visit, tap and way out', async () => {
  const game = await open(0);
  const { buy, getRowsToShow, goBack, PlainStoreState } = await import('./PlainStoreState.ts');
  new PlainStoreState(game.genus);
  const [, coins, ...others] = getRowsToShow();
  const noAds = others.at(-1);
  if (!coins || !noAds) return expect.fail('There is nothing to buy');
  buy(coins);
  await game.time.advance(0);
  buy(noAds);
  await game.time.advance(0);
  goBack();
  expect(game.navigation.current()?.view).toBe('LoadingScreen');
  expect(await told(game)).toEqual([
    'store:view:quest_center:200_0_0_0',
    'store:b_750::',
    'store:noads_6::',
    'store:back::',
  ]);
  game.NoAdsController.isNoAdsPackageBuyer.value = true;
  expect(getRowsToShow()).toHaveLength(5);
});

test('the store with bundles begins with a few packs, and names the view in all it tells', async () => {
  const game = await open(1);
  const { BundleStoreState } = await import('./BundleStoreState.ts');
  const { getPacksToShow } = await import('./shownPacks.ts');
  const store = new BundleStoreState(game.genus, false);
  const [few, all] = [getPacksToShow('mini'), getPacksToShow('full')];
  expect(few.length).toBeLessThan(all.length);
  if (!few[0]) return expect.fail('There is nothing to buy');
  store.buy(few[0]);
  store.showFullStoreView();
  store.goBack();
  expect(await told(game)).toEqual([
    'mini_store:view:quest_center_N:200_0_0_0',
    'mini_store:treasure_700:quest_center_N:200_0_0_0',
    'store:view:quest_center_N:200_0_0_0',
    'store:back:quest_center_N:200_0_0_0',
  ]);
});
