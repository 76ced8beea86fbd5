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

test('the doors of the landing page stay below what an address has opened over it', async () => {
  const files = { '/flutter-WordSearchData.json': '{"cp":58,"sn":1,"ppa":true}' };
  const { host, navigation, time } = await startGame({ run: true, files });
  const [HelpCenterApp, LandingPageRevamp] = [() => null, () => null];
  navigation.setViews({
    HelpCenterApp: async () => ({ HelpCenterApp }),
    LandingPageRevamp: async () => ({ LandingPageRevamp }),
  });
  navigation.replaceAll({ name: '/LandingPageRevamp', view: 'LandingPageRevamp' });
  const { begin } = await import('./index.ts');
  const { running } = await import('../../platform/navigation/apps.ts');
  begin(host, '#helpCenter');
  await time.advance(5000);
  expect(running().above.peek()).toEqual([]);
  navigation.back();
  expect(running().above.peek()).toMatchObject([{ page: { view: 'LandingDoors' } }]);
});
