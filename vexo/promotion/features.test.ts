import { expect, test, vi } from 'vitest';
import type { Section } from '../../platform/record.ts';
import { TestDisk } from '../../platform/testing/disk.ts';
import { startVexo } from '../testing/startVexo.ts';

const FILE = '/flutter-quests.json';

/** The game that counts what the promotions keep. `told` is what it hears of them; `saved` what the next start finds. */
async function start(saved: Section = {}, options: Parameters<typeof startVexo>[0] = {}) {
  const told: [feature: string, src: string, fields?: string][] = [];
  const listen = (feature: string) => ({
    initialise: { callback: ({ src, fields }: Record<string, string>) => told.push([feature, src, fields]) },
  });
  const names = ['w2EFeature', 'moreGamesV2', 'adwallInterstitial', 'backupXpromoSurfacing'];
  const featureCallbacks = Object.fromEntries(names.map((name) => [name, listen(name)]));
  const disk = new TestDisk({ [FILE]: JSON.stringify(saved) });
  const vexo = await startVexo({ disk, init: { featureCallbacks }, ...options });
  const features = await import('./features.ts');
  const save = (request: Section = {}) => {
    vexo.tell('saveProgress', request);
    return JSON.parse(vexo.files.readText(FILE) ?? '') as Record<string, Record<string, unknown>>;
  };
  return { ...vexo, ...features, told, save };
}

test('what is damaged in one promotion’s record costs no other, and old files are understood', async () => {
  const { save, rows } = await start({
    bubblePop: { lastCheck: 'odd', bubblesShownInDay: 3 },
    xpromoNotifs: { globalNotifCap: '1' },
    vexoDelayedCross: { vexoW2EDelayedCross: 3 },
    // So older versions have kept them.
    newAdWallData: { fbConnected: 1 },
    popupSeenLifetime: 5,
    dailyQuestToBeReplaced: 'd1',
  });
  expect(rows.filter((row) => row.includes('playerDataFailure'))).toHaveLength(1);
  expect(save()).toMatchObject({
    bubblePop: { lastCheck: 0, bubblesShownInDay: 3 },
    xpromoNotifs: { globalNotifCap: true },
    commonPromotionData: { newAdWallData: { fbConnected: 1 } },
    w2eFeatureData: { popupSeenLifetime: 5 },
    vexoDelayedCross: { vexoW2EDelayedCross: 5 },
    dailyQuestReplacementData: { dailyQuestToBeReplaced: 'd1' },
  });
});

test('the game changes records as a whole, and what it sends in a wrong form changes none', async () => {
  const { save, rows } = await start({ xpromoOutro: { buttonSeenCount: 2 }, bubblePop: { bubblesShownInDay: 3 } });
  const saved = save({
    xpromoOutroData: { buttonSeenCount: 'many' },
    bubblePopData: { lastShown: 5 },
    xpromoNotifsData: { notifString: 'odd' },
    giftBoxData: { noAdsGrantedEndTS: 7 },
    w2eUiRefresh: [],
    vexoDelayedCross: { vexoW2EDelayedCross: 7 },
  });
  expect(saved).toMatchObject({
    xpromoOutro: { buttonSeenCount: 2 },
    bubblePop: { bubblesShownInDay: 3 },
    vexoGiftBox: { noAdsGrantedEndTS: 7 },
    w2eFeatureData: { popupSeenLifetime: 7 },
  });
  const faults = rows.map((row) => row.split(':')[1]).filter((fault) => /DataFailure$/.test(`${fault}`));
  expect(faults).toEqual(['playerDataFailure', 'XpromoNotifDataFailure']);
});

test('a new day and a new session begin with new counts, and the game hears so', async () => {
  const counts = { sessionTimeSpent: 9, adwallViewsInADay: 4, xpromoViewTs: 8 };
  const vexo = await start({ backupXpromoSurfacing: counts, moreGamesV2: { hsViews: 3 } });
  vexo.told.length = 0;
  vexo.inSessionResetData();
  expect(vexo.save()).toMatchObject({
    backupXpromoSurfacing: { ...counts, sessionTimeSpent: 0 },
    moreGamesV2: { hsViews: 0 },
  });
  vexo.updateDailyData();
  expect(vexo.save()).toMatchObject({ backupXpromoSurfacing: { adwallViewsInADay: 0, xpromoViewTs: 8 } });
  expect(vexo.told).toEqual([
    ['w2EFeature', 'sessionUpdate', undefined],
    ['adwallInterstitial', 'sessionUpdate', 'adwallInterstitialViews'],
    ['backupXpromoSurfacing', 'sessionUpdate', 'sessionTimeSpent'],
    ['w2EFeature', 'dailyUpdate', undefined],
    ['backupXpromoSurfacing', 'dailyUpdate', ''],
  ]);
});

test.each([
  { days: 0, bubbles: [1], actions: [1], since: 0 },
  { days: 3, bubbles: [1, 0, 0, 1], actions: [1, 0, 0, 0], since: 3 },
  { days: 40, bubbles: [...Array(10).fill(0), 1], actions: Array(31).fill(0), since: 40 },
])('after $days days, histories have gone on and forgotten what is too old', async (expected) => {
  const vexo = await start();
  const day = new Date(vexo.time.epoch());
  vexo.time.setEpoch(day.setDate(day.getDate() + expected.days));
  vexo.updateDailyData();
  const { bubblePopV2, vexoActionHistory } = vexo.save();
  expect(bubblePopV2).toMatchObject({ dauDays: expected.bubbles, daysSinceVideoWatched: expected.since });
  expect(vexoActionHistory).toMatchObject({ dauDays: expected.actions, currentDauDay: 1 });
});

test('the quest centre leads back into a game that wants it so, and its coins to the store', async () => {
  const redirectToGame = { exit: true, callback: vi.fn() };
  const { heard } = await startVexo({ init: { featureCallbacks: { backToPuzzle: { redirectToGame } } } });
  const [BackToPuzzleModel, VexoController] = await Promise.all([
    import('./BackToPuzzleModel.ts'),
    import('../controllers/VexoController.ts'),
  ]);
  expect(BackToPuzzleModel.shouldShowBackToPuzzleButton()).toBe(false);
  VexoController.route({ controller: 'remoteRuntimes', action: 'update', runtimes: { cwt: 1 } });
  expect(BackToPuzzleModel.shouldCoinWalletBeTappable()).toBe(false);
  VexoController.route({ controller: 'experiments', action: 'update', experimentsInfo: { vexoBackToPuzzle: 1 } });
  expect(BackToPuzzleModel.shouldCoinWalletBeTappable()).toBe(true);
  BackToPuzzleModel.redirectToGame();
  expect(redirectToGame.callback).toHaveBeenCalledOnce();
  expect(heard.at(-1)?.[0]).toBe('exitQuestCenter');
});
