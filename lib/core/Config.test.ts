import { expect, test } from 'vitest';
import { startGame } from '../testing/startGame.ts';

const nothing = { refId: '', trackingRefId: '', gameId: '-1', client: '-1', theme: '' };

test('a message that opens a route adds to what is known, and takes nothing away', async () => {
  const { Config } = await startGame();
  Config.init(nothing, '{}');
  expect([Config.refId, Config.gid, Config.theme]).toEqual(['', -1, '']);
  Config.init({ ...nothing, refId: 'r1', gameId: '27', theme: 'purple' }, '{"email":"a@example.org"}');
  Config.init(nothing, '{"pi":"r2"}');
  expect([Config.refId, Config.gid, Config.theme, Config.email]).toEqual(['r2', 27, 'purple', 'a@example.org']);
  expect(Config.getPrimaryButtonColor()).toBe('#632aae');
});

test('user information is taken over whole or not at all', async () => {
  const { Config } = await startGame();
  Config.setUserInfo({ email: 'a@example.org', connectQvIds: 'q1,q2,q3', connectNetworks: '1,2' });
  Config.setUserInfo({ email: null });
  expect([Config.email, Config.getQvIdForNetwork()]).toEqual([null, 'q1']);
  expect(() => Config.setUserInfo({ name: 'Ann', gid: 'x' })).toThrow('gid');
  expect(Config.name).toBeNull();
});
