import { expect, test, vi } from 'vitest';
import { type Game, startGame } from '../../testing/startGame.ts';

/** Long enough to know of the other games, and to have their pictures. */
async function play(options: Parameters<typeof startGame>[0] = {}) {
  const game = await startGame({ run: true, experiments: { adwall: 1, quest_centre: 1 }, ...options });
  await game.time.advance(30_000);
  game.navigation.setViews({ AdwallIndexViewScaffold: async () => ({ AdwallIndexViewScaffold: () => null }) });
  game.navigation.replaceAll(game.ScreenTransition.collectionScreenRoute());
  return game;
}

const whereAmI = (game: Game) => game.CustomRouteObserver.screenName.peek();
const leave = async () => (await import('../../../vexo/client/ClientHandler.ts')).client.closeApp('Adwall');

test('the wall leads back to the screen that it was opened on, also after two taps', async () => {
  const game = await play();
  for (const _ of ['a tap', 'another']) {
    await game.VexoFeatures.adwallIconTapAction('settings');
    await game.time.advance(0);
  }
  expect(whereAmI(game)).toBe('/Adwall');
  await leave();
  await leave();
  expect(whereAmI(game)).toBe('/CollectionScreen');
});

test('a tap on a game leads to its page in the store, and begins the quest for it; without a network it says so', async () => {
  const game = await play();
  await game.VexoFeatures.adwallIconTapAction('settings');
  const [{ onGameClicked }, { state }] = await Promise.all([
    import('../../../vexo/promotion/AdwallActionHandler.ts'),
    import('../../../vexo/state.ts'),
  ]);
  const opened = () => game.host.calls.flatMap(({ method, args }) => (method === 'launchUrl' ? [args] : []));
  const statusOf = (questId: string) => state.player?.crossGameProgress.get(questId)?.status ?? 0;

  const { fetch } = game.server;
  game.server.fetch = async () => Promise.reject(new TypeError('No network'));
  await game.time.advance(60_000);
  onGameClicked('other_apps', 46, 'settings');
  expect([opened(), statusOf('g46')]).toEqual([[], 0]);

  game.server.fetch = fetch;
  await game.time.advance(60_000);
  onGameClicked('other_apps', 46, 'settings');
  expect(opened()).toEqual([{ url: 'market://details?id=com.example.otterbubblepond', isInside: false }]);
  expect(statusOf('g46')).toBe(1);
});

test('before the first screen it comes with the second start of a day, and the game goes on once it is closed', async () => {
  let game = await play();
  const goOn = vi.fn();
  const startAgain = async (now: string, settings = {}) => {
    game = await play({ files: game.files, server: game.server, now, settings });
    goOn.mockClear();
    game.VexoFeatures.adwallAutoPop(goOn);
    await game.time.advance(0);
    return [whereAmI(game), goOn.mock.calls.length];
  };
  const past = ['/CollectionScreen', 1];
  expect(await startAgain('2026-03-10T11:00')).toEqual(past);
  expect(await startAgain('2026-03-10T12:00', { platform: 'ios' })).toEqual(past);
  expect(await startAgain('2026-03-10T13:00')).toEqual(['/Adwall', 0]);
  await leave();
  expect(goOn).toHaveBeenCalledOnce();
  expect(await startAgain('2026-03-10T14:00')).toEqual(past);
  expect(`${await game.leaveAndGetRows()}`).not.toContain('adwall_unavailable');
});

test('a start that may lead to it has the wall before the first screen; others wait for nothing of it', async () => {
  let { files, server } = await play();
  const whereStartsLead = async (now: string) => {
    const game = await startGame({ files, server, now, experiments: { adwall: 1, quest_centre: 1 } });
    game.navigation.setViews({ AdwallIndexViewScaffold: async () => ({ AdwallIndexViewScaffold: () => null }) });
    await (await import('../../main.ts')).main(game.Settings.get());
    // The loading bar runs.
    await game.time.advance(1000);
    game.opening.finishLoadingScreen();
    await game.time.advance(0);
    const screen = whereAmI(game);
    await game.late.startFeatures();
    await game.time.advance(1000);
    // Over a puzzle that is being played it would come too late.
    expect(whereAmI(game)).toBe(screen);
    await game.GameController.saveData();
    files = game.files;
    return screen;
  };
  expect(await whereStartsLead('2026-03-10T11:00')).toBe('/GameScreen');
  expect(await whereStartsLead('2026-03-10T12:00')).toBe('/Adwall');
  expect(await whereStartsLead('2026-03-10T13:00')).toBe('/GameScreen');
  // Only since noon it may come again, of which the start before knew nothing.
  expect(await whereStartsLead('2026-03-13T11:00')).toBe('/GameScreen');
  expect(await whereStartsLead('2026-03-13T13:00')).toBe('/GameScreen');
});
