import { expect, test } from 'vitest';
import type { Section } from '../../platform/record.ts';
import { answersTo } from '../records/VexoCallbackInfo.ts';
import { startVexo } from '../testing/startVexo.ts';

type Options = NonNullable<Parameters<typeof startVexo>[0]>;

const ALL = '/misc_web_server/configs/xpromo/quests/prod';
const OWN = '/misc_web_server/configs/xpromo/features/prod/27/0';
const IMAGES = '/misc_web_server/quests/images';
const NOW = '2027-01-10T10:00';
const DAY = 86_400;
const EIGHT_DAYS_AGO = new Date(NOW).getTime() / 1000 - 8 * DAY;

const game = (gh: number, more: Section = {}) => ({ gh, cli: 0, qt: 'installXGame', d: `Game ${gh}`, ...more });
const all = { a: game(41), b: game(42), own: game(27), de: game(43, { col: ['DE'] }), ios: game(44, { cli: 1 }) };
const on = (priority?: number) => ({ enabled: 1, priority });
const contents = { b: on(), own: on(1), ios: on(1), de: on(1), a: on(5), gone: on(1) };

const configs = (version = 3) => ({
  [`${ALL}/version.json`]: JSON.stringify({ version }),
  [`${ALL}/config.json`]: JSON.stringify({ configVersion: 3, quests: all }),
  [`${OWN}/version.json`]: '{"version":5}',
  [`${OWN}/config.json`]: JSON.stringify({ configVersion: 5, features: { default: { contents } } }),
});
const pictures = {
  ...Object.fromEntries([27, 41, 42].map((id) => [`${IMAGES}/icons/icon_${id}.png`, 'picture'])),
  ...Object.fromEntries([41, 42].map((id) => [`${IMAGES}/carousel/carousel_${id}.jpg`, 'picture'])),
};

/** The game wants the wall, and hears what has come of it. */
async function start({ content = {}, initAdwall, ...options }: Options = {}) {
  const init = { gameId: 27, clientId: 0, country: 'us', build: 100, enableAutoTrigger: true };
  const served = { ...configs(), ...pictures, ...content };
  const vexo = await startVexo({
    now: NOW,
    content: served,
    initAdwall: { ...init, installTime: EIGHT_DAYS_AGO, ...initAdwall },
    ...options,
  });
  vexo.route({ controller: 'experiments', action: 'update', experimentsInfo: { adwall: 1 } });
  const open = async (autoTrigger = true) => {
    let outcome: unknown = 'silence';
    const hear = (what: unknown) => {
      outcome = what;
    };
    const answers = answersTo(() => hear('open'), hear);
    vexo.route({ controller: 'adwall', action: 'showAdwall', source: 'test', autoTrigger, ...answers });
    await vexo.time.advance(0);
    return outcome;
  };
  const navigation = await import('../../platform/navigation/index.ts');
  const hasView = { AdwallIndexViewScaffold: async () => ({ AdwallIndexViewScaffold: () => null }) };
  navigation.setViews(hasView);
  const { gamesInfo } = await import('./AdwallViewManager.ts').then((manager) => ({
    gamesInfo: () => manager.gamesInfo,
  }));
  await vexo.time.advance(100);
  return { ...vexo, served, open, gamesInfo, navigation };
}

test('the wall shows the games that are meant for this player, in their order', async () => {
  const { open, gamesInfo, rows } = await start();
  expect(await open(false)).toBe('open');
  expect(gamesInfo().games.map(({ name }) => name)).toEqual(['Game 41', 'Game 42']);
  expect(gamesInfo().gameIcon).toContain('icon_27.png');
  expect(rows).toContain('Xpromo:test:41_42:Adwall:view_flutter:ready:recommended_apps');
});

test.each<{ fault: string; broken: Options['content'] }>([
  { fault: 'an error page', broken: { [`${OWN}/config.json`]: 503 } },
  { fault: 'a page of the network', broken: { [`${ALL}/version.json`]: 404 } },
  { fault: 'another version than was announced', broken: { [`${ALL}/config.json`]: '{"configVersion":2}' } },
  { fault: 'a record that makes no sense', broken: { [`${OWN}/config.json`]: '{"configVersion":5,"features":[]}' } },
])('$fault is no content: the wall comes once the servers are well again', async ({ broken }) => {
  const { served, open, time, shown, disk } = await start({ content: broken });
  expect(await open(false)).toBe('no_quests');
  expect(shown).toEqual(['More Games will be ready soon.']);
  expect(await open(true)).toBe('no_quests');
  expect(shown).toHaveLength(1);
  Object.assign(served, configs());
  await time.advance(60_000);
  expect(await open(false)).toBe('open');
  // The next start needs no network for it.
  const next = await start({ disk, content: Object.fromEntries(Object.keys(configs()).map((one) => [one, 500])) });
  expect(await next.open(false)).toBe('open');
});

test('by itself it opens with the second start of a day, and then not for three days', async () => {
  const first = await start();
  expect(await first.open()).toBe('session_count_fail');
  const second = await start({ disk: first.disk });
  expect(await second.open()).toBe('open');
  expect(await second.open()).toBe('cooldown_fail');
  const later = async (days: number) => {
    const day = new Date(NOW);
    day.setDate(day.getDate() + days);
    const game = await start({ disk: second.disk, now: day.toISOString() });
    return [await game.open(), await game.open()];
  };
  expect(await later(2)).toEqual(['session_count_fail', 'cooldown_fail']);
  expect(await later(4)).toEqual(['session_count_fail', 'open']);
});

test('a start waits no longer than a second for a wall that the network doesn’t bring, and the next one has it', async () => {
  const first = await start();
  await first.open();
  const { open, time, navigation, disk } = await start({ disk: first.disk });
  navigation.setViews({ AdwallIndexViewScaffold: () => new Promise(() => {}) });
  const opening = open();
  await time.advance(1000);
  expect(await opening).toBe('unknown');
  // Nobody has seen it: it is still due.
  const next = await start({ disk });
  expect(await next.open()).toBe('open');
});

test.each<[string, Options, string]>([
  ['is new', { initAdwall: { installTime: EIGHT_DAYS_AGO + 2 * DAY } }, 'install_days_fail'],
  ['came nobody knows when', { initAdwall: { installTime: 0 } }, 'install_days_fail'],
  ['pays', { initAdwall: { isPayer: true } }, 'payer_status_fail'],
  ['has no wall', { initAdwall: { viewEnabled: false } }, 'unknown'],
  ['would see gaps', { content: { [`${IMAGES}/icons/icon_41.png`]: 500 } }, 'images_not_downloaded'],
])('who %s is left alone, and the game hears so', async (_, options, reason) => {
  const { open } = await start(options);
  await open();
  expect(await open()).toBe(reason);
});

test('a game that is on the device opens by its name, which on iPhones isn’t the one it has in the store', async () => {
  const pa = { appId: '1000000042', appPkg: 'com.example.owlquiz' };
  const quests = { b: game(42, { pa }) };
  const content = { [`${ALL}/config.json`]: JSON.stringify({ configVersion: 3, quests }) };
  const { calls, state } = await start({ content });
  state.installedApps = [42];
  const { onGameClicked } = await import('./AdwallActionHandler.ts');
  onGameClicked('recommended_apps', 42, 'test');
  expect(calls.at(-1)).toEqual(['launchAnotherApp', { bundleId: pa.appPkg }]);
});
