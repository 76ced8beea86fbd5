import { expect, test } from 'vitest';
import { startGame } from '../testing/startGame.ts';

type Options = Parameters<typeof startGame>[0];
type Game = Awaited<ReturnType<typeof start>>;

/** Starts the app with this build. `answer` is what it says when it is to update itself. */
function start(build: string, options: Options = {}, answer: unknown = 'true') {
  const facts: Record<string, unknown> = { versionCode: build, forceUpdate: answer };
  return startGame({ run: true, host: { qvutil: ({ a }) => facts[`${a}`] }, ...options });
}

const withValues = (r: string): Options => ({ files: { '/flutter-27-local-QVRuntime.json': JSON.stringify({ r }) } });

const asked = ({ host }: Game) =>
  host.calls.flatMap(({ args }) => {
    const { a, type } = args as Record<string, unknown>;
    return a === 'forceUpdate' ? [type] : [];
  });

test.each([
  ['95', '2:0', true],
  ['96', '2:0', false],
  ['97', '1:0', true],
  ['100', '2:0', true],
  ['120', '2:0', true],
  ['121', '2:0', false],
  ['100', '0:2', false],
  ['100', 'x:2', false],
  ['100', '2', false],
])('build %s with the switch at "%s" has to be updated before the game goes on: %s', async (build, upis, isTooOld) => {
  const game = await start(build, withValues(`upis,${upis};fura,100:120:95^97`));
  expect(asked(game)).toEqual(isTooOld ? ['2'] : []);
  expect(game.GameController.initDone.value).toBe(!isTooOld);
  game.host.send({ route: 'qvUtil', action: 'updateInfraResumeGameFlow' });
  await game.time.advance(0);
  expect(game.GameController.initDone.value).toBe(true);
});

test('an app that can not update itself lets everybody play', async () => {
  const game = await start('100', withValues('upis,2:0;fura,100:120:'), null);
  expect(asked(game)).toEqual(['2']);
  expect(game.GameController.initDone.value).toBe(true);
});

test('new players hear at once that their build is too old', async () => {
  const { server } = await start('100');
  Object.assign(server.configs.runtimes, { upis: '2:0', fura: '100:120:' });
  expect(asked(await start('100', { server }))).toEqual(['2']);
});

test('without a network, nobody waits for newer values', async () => {
  const { files, server } = await start('100');
  const { fetch } = server;
  // What the app is packaged with is there.
  server.fetch = async (request) =>
    request.url.includes('/assets/') ? fetch.call(server, request) : Promise.reject(new TypeError('No network'));
  const { Settings, GameController } = await startGame({ files, server, now: '2026-03-03T10:00' });
  const { main } = await import('../main.ts');
  await main(Settings.get());
  expect(GameController.initDone.value).toBe(true);
});

test('the player is asked on the first start of a day, and not again for two days', async () => {
  let game = await start('100', { now: '2026-03-02T10:00', ...withValues('upis,0:0;sura,90:100::2:1') });
  game.server.configs.runtimes.sura = '90:100::2:1';
  const answers = [asked(game)];
  for (const now of ['02T11:00', '03T10:00', '04T10:00', '05T10:00', '05T10:01', '09T10:00']) {
    game.GameController.saveData();
    game = await start('100', { now: `2026-03-${now}`, files: game.files, server: game.server });
    answers.push(asked(game));
  }
  expect(answers).toEqual([['1'], [], [], [], ['1'], [], ['1']]);
});
