import { afterEach, expect, test, vi } from 'vitest';
import type { Section } from '../../../platform/record.ts';
import { startGame } from '../../testing/startGame.ts';

const CONTROLLER = '../../../vexo/promotion/AdwallController.ts';

afterEach(() => vi.doUnmock(CONTROLLER));

/** The package answers every wish for the wall with the wall, or with a reason. */
async function playWith(answer: { scaffold: () => void } | { reason: string }, options = {}) {
  vi.doMock(CONTROLLER, () => ({
    initialize() {},
    routeRequests({ successAction, failureAction }: Record<string, { callbacks: Section }>) {
      const [action] = Object.values(('scaffold' in answer ? successAction : failureAction).callbacks);
      (action as { callback(answer: Section): void }).callback(answer);
    },
  }));
  const game = await startGame({ run: true, ...options });
  await game.time.advance(30_000);
  const whereAmI = () => game.CustomRouteObserver.screenName.peek();
  game.navigation.replaceAll(game.ScreenTransition.collectionScreenRoute());
  return { ...game, whereAmI };
}

const leave = async () => (await import('../../../vexo/client/ClientHandler.ts')).client.closeApp('Adwall');

test('the wall leads back to the screen that it was opened on', async () => {
  const { VexoFeatures, whereAmI } = await playWith({ scaffold() {} });
  await VexoFeatures.adwallIconTapAction('settings');
  expect(whereAmI()).toBe('/Adwall');
  await leave();
  expect(whereAmI()).toBe('/CollectionScreen');
});

test('before the first screen, the game goes on once the wall is closed, and at once without it', async () => {
  const shown = await playWith({ scaffold() {} });
  const goOn = vi.fn();
  shown.questNetwork.adwallAutoPop(goOn);
  expect(shown.whereAmI()).toBe('/Adwall');
  expect(goOn).not.toHaveBeenCalled();
  await leave();
  expect(goOn).toHaveBeenCalledOnce();

  const missing = await playWith({ reason: 'no_games' });
  missing.questNetwork.adwallAutoPop(goOn);
  expect(goOn).toHaveBeenCalledTimes(2);
  expect(`${await missing.leaveAndGetRows()}`).not.toContain('adwall_unavailable');

  const iPhone = await playWith({ scaffold() {} }, { settings: { platform: 'ios' } });
  iPhone.questNetwork.adwallAutoPop(goOn);
  expect(goOn).toHaveBeenCalledTimes(3);
  expect(iPhone.whereAmI()).toBe('/CollectionScreen');
});
