import { expect, test } from 'vitest';
import { type Game, startGame } from './testing/startGame.ts';

const FILE = '/flutter-ws_native_data.json';
const native = ({ files }: Game) => JSON.parse(files.readText(FILE) ?? '{}');

test('the app keeps the minute of its notifications, and the morning of the first session', async () => {
  let game = await startGame({ run: true, now: '2026-05-10T08:00' });
  game.host.leave();
  const first = native(game);
  expect(first).toMatchObject({ smn: true, ll: 129, cl: 1, uln: true, fpn: 'assets/configs/text_notif_config.json' });
  expect(first.nrm).toBeGreaterThanOrEqual(0);
  expect(first.nrm).toBeLessThan(60);

  game = await startGame({ run: true, now: '2026-05-10T19:00', files: game.files });
  game.host.leave();
  expect(native(game)).toMatchObject({ smn: true, nrm: first.nrm });
});

test('a damaged file counts as none', async () => {
  const game = await startGame({ run: true, files: { [FILE]: '{"nrm":' } });
  game.host.leave();
  expect(native(game)).toMatchObject({ surv2: true, nrm: expect.any(Number) });
});
