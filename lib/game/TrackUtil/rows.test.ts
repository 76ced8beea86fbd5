import { expect, test } from 'vitest';
import { startGame } from '../../testing/startGame.ts';

test.each([
  [{ k: 'local', p: 'permission', c: 'a', g: 'store' }, 'local:permission:a:::store:'],
  [{ k: 'local', p: 'notif_perm_eligible', c: 'a', g: '' }, 'notif_permission:eligible:a:::puzzle:'],
  [{ o: 'notif', f: 'allow', c: 'first' }, 'dialog:1:1:notif:allow:first:puzzle'],
])('the notification prompt tells %j', async (row, told) => {
  const game = await startGame({ run: true });
  game.navigation.replaceAll({ name: '/GameScreen', view: 'GameScreen' });
  game.TrackUtil.notifPermissionTrackingCB(row);
  expect(`${await game.leaveAndGetRows()}`).toContain(told);
});
