import { expect, test } from 'vitest';
import { startGame } from '../../testing/startGame.ts';

test('a fact is asked for until the app knows it', async () => {
  const told: Record<string, unknown> = {};
  const { Util, host } = await startGame({ host: { qvutil: ({ a }) => told[`${a}`] } });
  expect([await Util.getCountry(), await Util.getBuildVersion(), await Util.getDeviceWidth()]).toEqual(['', '0', 0]);
  Object.assign(told, { getCountry: 'ES', versionCode: '512', getDeviceWidth: 1080 });
  const facts = async () => [await Util.getCountry(), await Util.getBuildVersion(), await Util.getDeviceWidth()];
  expect(await facts()).toEqual(['ES', '512', 1080]);
  host.calls.length = 0;
  expect(await facts()).toEqual(['ES', '512', 1080]);
  expect(host.calls).toEqual([]);
});
