import { expect, test } from 'vitest';
import { startGame } from '../../lib/testing/startGame.ts';

test('the title page has its doors, also when an address has opened an application first', async () => {
  const { host, navigation, time } = await startGame({ run: true });
  const [HelpCenterApp, HomeScreen] = [() => null, () => null];
  navigation.setViews({ HelpCenterApp: async () => ({ HelpCenterApp }), HomeScreen: async () => ({ HomeScreen }) });
  const { begin } = await import('./index.ts');
  const { running } = await import('../../platform/navigation/apps.ts');
  begin(host, '#helpCenter');
  await time.advance(1000);
  expect(navigation.stack()).toMatchObject([{ view: 'HelpCenterApp' }]);
  navigation.back();
  navigation.replaceAll({ name: '/HomeScreen', view: 'HomeScreen' });
  expect(running().above.peek()).toMatchObject([{ page: { view: 'Dock' } }]);
});
