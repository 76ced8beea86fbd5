import { expect, test } from 'vitest';
import { describeGames, makersGames, sisterGames } from '../../wire/makersGames.ts';
import { startVexo } from '../testing/startVexo.ts';

const path = '/misc_web_server/configs/prod/runtimes/quests/current/config.json';

async function startWith(values: string, init = {}) {
  const vexo = await startVexo({ content: { [path]: JSON.stringify({ r: values, l: '7' }) }, init });
  await vexo.time.advance(10_000);
  const [QuestRuntimes, VexoConstants, Vexo] = await Promise.all([
    import('./QuestRuntimes.ts'),
    import('../VexoConstants.ts'),
    import('../Vexo.ts'),
  ]);
  return { ...vexo, ...QuestRuntimes, VexoConstants, Vexo };
}

test('the servers tune what is built in', async () => {
  const { getRuntime, disk } = await startWith('qsrm,15,x;27$qsp,5;41$qsvc,9;;aw,1:2:3;qr,a-1-2:b-3;cwt,0;cwt_i,1');
  const asked = ['qsrm', 'qsp', 'qsvc', 'qscc', 'cwt', 'unknown'];
  expect(asked.map((name) => getRuntime(name))).toEqual(['15', '5', '3', '1', '0', undefined]);
  expect([getRuntime('aw', 1), getRuntime('aw', 9), getRuntime('qr', 'b')]).toEqual(['2', undefined, ['3']]);
  expect([getRuntime('dqut', 1), getRuntime('qscc', 0)]).toEqual(['2', undefined]);
  expect(disk.readText('/flutter-quests.json')).toContain('"qsrm":"15"');
});

test('iPhones have values of their own', async () => {
  const { getRuntime } = await startWith('cwt_i,1;cwt,0;new_i,a:b', { clientId: 1 });
  expect([getRuntime('cwt'), getRuntime('new')]).toEqual(['1', ['a', 'b']]);
});

test('the game has the last word', async () => {
  const { getRuntime, Vexo } = await startWith('sqr,5');
  Vexo.route({ controller: 'remoteRuntimes', action: 'update', runtimes: { sqr: 30, aw: '7:8', qsp: [1] } });
  expect([getRuntime('sqr'), getRuntime('aw', 1), getRuntime('qsp')]).toEqual(['30', '8', '2']);
});

test('the servers know newer games', async () => {
  const { VexoConstants } = await startWith(
    'psgid,41|a.b|ab41|New name^60|c.d|cd60|New game;iobdl,60|123;adjtk,60|x|y|z',
  );
  expect(VexoConstants.qvGamesConfig.get(41)).toEqual(['a.b', 'ab41', 'New name', '1000000041']);
  expect(VexoConstants.qvGamesConfig.get(60)).toEqual(['c.d', 'cd60', 'New game', '123']);
  expect(VexoConstants.adjustTrackIds.get(60)).toEqual(['x', 'y', 'z']);
});

test('a game that is newer than this one comes from the servers, whole', async () => {
  const [first] = sisterGames;
  const newer = { ...first, id: 60, name: 'New Game', app: 'c.d', appStoreId: '123', campaign: 7 };
  const values = Object.entries(describeGames([...makersGames, newer])).map((entry) => entry.join(','));
  const { VexoConstants, getRuntime } = await startWith(values.join(';'));
  expect(VexoConstants.qvGamesConfig.get(41)).toEqual([first.app, first.scheme, first.name, first.appStoreId]);
  expect(VexoConstants.qvGamesConfig.get(60)).toEqual(['c.d', first.scheme, 'New Game', '123']);
  expect(VexoConstants.adjustTrackIds.get(60)).toEqual(first.trackers);
  expect(getRuntime('adbdl', 'bundles')).toContain('c.d');
  expect(getRuntime('stin1', 'cid')).toContain('60_7');
});
