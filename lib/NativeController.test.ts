import { expect, test } from 'vitest';
import { type Game, startGame } from './testing/startGame.ts';

/** What the app has got of a file. */
function told({ host }: Game, path = 'ws_native_data.json') {
  const files = host.calls.flatMap(({ method, args }) =>
    method === 'saveFile' ? [args as Record<string, string>] : [],
  );
  return JSON.parse(files.filter((file) => file.path === path).at(-1)?.text ?? 'null');
}

test('the app keeps the minute of its notifications, and the morning of the first session', async () => {
  let game = await startGame({ run: true, now: '2026-05-10T08:00' });
  game.host.leave();
  const first = told(game);
  expect(first).toMatchObject({ smn: true, ll: 129, cl: 1, uln: true, fpn: 'assets/configs/text_notif_config.json' });
  expect(first.nrm).toBeGreaterThanOrEqual(0);
  expect(first.nrm).toBeLessThan(60);

  game = await startGame({ run: true, now: '2026-05-10T19:00', files: game.files });
  game.host.leave();
  expect(told(game)).toMatchObject({ smn: true, nrm: first.nrm });
});

test('a damaged file counts as none', async () => {
  const game = await startGame({ run: true, files: { '/flutter-ws_native_data.json': '{"nrm":' } });
  game.host.leave();
  expect(told(game)).toMatchObject({ surv2: true, nrm: expect.any(Number) });
});

test('the app gets newer texts of its notifications, under the path that it is told', async () => {
  const { server } = await startGame();
  server.configs.runtimes.tncv = '2';
  const game = await startGame({ run: true, server });
  await game.time.advance(60_000);
  game.host.leave();
  const { uln, fpn } = told(game);
  expect([uln, told(game, fpn)]).toEqual([false, expect.any(Array)]);
});
