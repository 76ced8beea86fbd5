import { expect, test } from 'vitest';
import { startGame } from '../../testing/startGame.ts';

test('the help centre knows who asks', async () => {
  const { Config, User, host, navigation, support } = await startGame();
  host.facts.getDeviceModel = 'P7';
  await User.init();
  await support.openHelpCenter('0', '1', '12');
  expect(navigation.current()?.name).toBe('/helpCenterHome');
  expect(JSON.parse(Config.triggerParams ?? '')).toMatchObject({
    route: 'helpCenter',
    tr: User.getTrackingId(),
    m: 'P7',
    pnp: '1',
    p: 'PuzzlesSolved^12',
  });
});
