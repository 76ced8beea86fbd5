import { expect, test, vi } from 'vitest';
import { TestDisk } from '../../platform/testing/disk.ts';
import { startVexo } from '../testing/startVexo.ts';

const FILE = '/flutter-quests.json';

test('each promotion keeps its record, whatever becomes of the others', async () => {
  const unbuilt = { bubblePop: { views: 3 }, moreGamesV2: 'odd' };
  const friendsData = { fbConnected: 1 };
  const disk = new TestDisk({
    [FILE]: JSON.stringify({
      ...unbuilt,
      xpromoDelayedGrant: { rewardData: 5 },
      // So older versions have kept it.
      newAdWallData: friendsData,
      dailyQuestToBeReplaced: 'd1',
    }),
  });
  const told: unknown[] = [];
  const callback = { callback: (message: object) => told.push(message) };
  const featureCallbacks = { xpromoDelayedGrant: { initialise: callback } };
  const { tell, rows, files } = await startVexo({ disk, init: { featureCallbacks } });
  expect(told).toEqual([{ featureDataString: '{"rewardData":{}}', src: 'init', fields: '' }]);
  expect(rows.filter((row) => row.includes('playerDataFailure'))).toHaveLength(1);

  tell('saveProgress', { xpromoDelayedGrant: { rewardData: { coins: 5 } }, dailyQuestsReplacement: 'odd' });
  expect(JSON.parse(files.readText(FILE) ?? '')).toMatchObject({
    ...unbuilt,
    xpromoDelayedGrant: { rewardData: { coins: 5 } },
    commonPromotionData: { newAdWallData: friendsData },
    dailyQuestReplacementData: { dailyQuestToBeReplaced: 'd1' },
  });
});

test('a promotion counts anew with each day and session, and the game hears of it', async () => {
  const told: unknown[] = [];
  const callback = { callback: (message: object) => told.push(message) };
  await startVexo({ init: { featureCallbacks: { wall: { initialise: callback } } } });
  const [{ Feature }, { layout, may, int }] = await Promise.all([
    import('./Feature.ts'),
    import('../../platform/record.ts'),
  ]);
  const feature = new Feature({
    key: 'adwallInterstitial',
    record: layout({ today: may('t', int), now: may('n', int), since: may('s', int) }),
    callback: 'wall',
    sessionFields: 'n',
    fill: (record) => Object.assign(record, { today: 3, now: 2, since: 1 }),
    onNewDay: (record) => Object.assign(record, { today: 0 }),
    onNewSession: (record) => Object.assign(record, { now: 0 }),
  });
  feature.inSessionResetData();
  feature.load({});
  feature.inSessionResetData();
  feature.updateDailyData();
  expect(told).toEqual([
    { featureDataString: '{"t":3,"n":2,"s":1}', src: 'init', fields: '' },
    { featureDataString: '{"t":3,"n":0,"s":1}', src: 'sessionUpdate', fields: 'n' },
    { featureDataString: '{"t":0,"n":0,"s":1}', src: 'dailyUpdate', fields: '' },
  ]);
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
