import { expect, test } from 'vitest';
import { startGame } from '../../testing/startGame.ts';

test('a feature runs in place of the game until it is closed', async () => {
  const { Config, Positioning, Util, apps, host, time } = await startGame({
    host: { 'SystemNavigator.pop': () => undefined },
  });
  const navigation = await import('../../../platform/navigation/index.ts');
  Config.isFlutterGame.value = true;
  const views = () => navigation.stack().map(({ view }) => view);
  navigation.setViews({ PrivacyApp: async () => ({ PrivacyApp: () => null }) });
  navigation.push({ view: 'GameScreen' });
  const unit = Positioning.getDefaultHeightDim(1);

  apps.handleRouting('test');
  apps.handleRouting('privacy');
  apps.handleRouting('privacy');
  await time.advance(0);
  expect(views()).toEqual(['PrivacyApp', 'GDPRConsent']);
  expect(Positioning.getDefaultHeightDim(1)).toBeGreaterThan(unit);
  Util.closeApp();
  expect(views()).toEqual(['PrivacyApp']);
  Util.closeApp();
  await time.advance(0);
  expect([views(), Positioning.getDefaultHeightDim(1)]).toEqual([['GameScreen'], unit]);
  expect(host.calls).toEqual([]);
  Util.closeApp();
  expect(host.calls).toEqual([{ method: 'SystemNavigator.pop', args: {} }]);
});

test('a message without a text for its route opens nothing', async () => {
  const { Config, Util } = await startGame();
  expect(Util.processRouteMessages('{"route":"helpCenter"}')).toBe('helpCenter');
  expect([Config.refId, Config.gid]).toEqual(['', -1]);
  for (const message of ['{"route":7}', '[]', 'secret']) {
    expect(() => Util.processRouteMessages(message)).toThrow(/^(?!.*secret)/);
  }
});
