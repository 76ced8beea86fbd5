import { expect, test, vi } from 'vitest';
import { startGame } from '../../testing/startGame.ts';

const COPY = '/flutter-27-local-QVRuntime.json';

/** What the game knows of the values a to c, just after it has started with this copy of them. */
async function startWith(copy: string, seconds = 0) {
  const game = await startGame({ files: { [COPY]: copy } });
  const { GameUtil, QVRuntime, server, time } = game;
  Object.assign(server.configs.runtimes, { b: 'new' });
  time.setEpoch(time.epoch() + seconds * 1000);
  GameUtil.setConfig();
  QVRuntime.init({ shouldEnableClientLevelRuntimes: true });
  const read = () => ['a', 'b', 'c'].map(QVRuntime.getRawRuntime);
  return { ...game, read };
}

test.each([
  ['a,1;b,2', ['1', '2', undefined]],
  ['a,1:2_3^4 5;;b,2;', ['1:2_3^4 5', '2', undefined]],
  ['a,1,2;b;c,3', [undefined, undefined, '3']],
  ['a,1;a,3;b,', ['3', '', undefined]],
])('"%s" holds the values %j', async (r, values) => {
  expect((await startWith(JSON.stringify({ r }))).read()).toEqual(values);
});

test.each([
  [59, '2'],
  [60, 'new'],
])('after %i seconds the second value is "%s"', async (seconds, value) => {
  const { read, time, files, QVRuntime } = await startWith('{"r":"a,1;b,2"}', seconds);
  expect(read()).toEqual(['1', '2', undefined]);
  await time.advance(0);
  // What the servers don't mention any more stays until the game ends.
  expect(read()).toEqual(['1', value, undefined]);
  expect(files.readText(COPY)?.includes('b,new')).toBe(value === 'new');
  expect(QVRuntime.shouldFetchAgain).toBe(false);
});

test.each(['', '{"r":"a,1', '[]', '{"r":5}'])('a copy that reads "%s" is fetched anew', async (copy) => {
  const { read, time } = await startWith(copy);
  expect(read()).toEqual([undefined, undefined, undefined]);
  await time.advance(0);
  expect(read()).toEqual([undefined, 'new', undefined]);
});

test.each([true, false])('a start complains of missing values only when there are none: %s', async (isThere) => {
  const { files, server } = await startGame({ run: true });
  if (!isThere) files.files.delete(COPY);
  const { fetch } = server;
  server.fetch = async (request) =>
    request.url.includes('/runtimes/') ? Response.error() : fetch.call(server, request);
  const complaints = vi.spyOn(console, 'error').mockImplementation(() => {});
  const game = await startGame({ files, server });
  const { main } = await import('../../main.ts');
  main(game.Settings.get());
  await game.time.advance(5000);
  const lines = complaints.mock.calls.join();
  complaints.mockRestore();
  expect(lines.includes('runtimeMap is null')).toBe(!isThere);
});

test('without any server the game is played with the last values, however old', async () => {
  const { files, server } = await startGame({ run: true });
  const game = await startGame({ files, server, now: '2026-05-01T10:00' });
  vi.stubGlobal('fetch', (url: string) =>
    `${url}`.startsWith('assets/')
      ? server.fetch(new Request(`http://x/${url}`))
      : Promise.reject(new TypeError('offline')),
  );
  const { main } = await import('../../main.ts');
  main(game.Settings.get());
  await game.time.advance(5000);
  expect(game.LoadingScreen.loadingInterruptionFinished.value).toBe(true);
  expect(game.QVRuntime.getRawRuntime('eco_con')).toBe(server.configs.runtimes.eco_con);
  expect(game.ExperimentManager.doesExpExist('content')).toBe(true);
});
