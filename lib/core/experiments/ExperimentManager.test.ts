import { expect, test, vi } from 'vitest';
import { type Game, startGame } from '../../testing/startGame.ts';

const FILE = '/flutter-27-local-QVUserExperiment.json';

/** A player who has an account, and has heard of all experiments. */
async function play(options: Parameters<typeof startGame>[0] = {}): Promise<Game> {
  const game = await startGame({ run: true, ...options });
  game.host.comeBack();
  await game.time.advance(25_000);
  return game;
}

const variants = ({ ExperimentManager }: Game, ...names: string[]) => names.map(ExperimentManager.getChosenVariant);
const calls = ({ server }: Game, action: string) => server.calls.filter((call) => call.action === action).length;

test('changed experiments reach the player although the first answer is lost', async () => {
  const game = await play();
  const { configs } = game.server;
  expect(variants(game, 'hidden_words', 'no_ads', 'economy')).toEqual([1, 1, 0]);
  delete configs.experiments.no_ads;
  Object.assign(configs.experiments, { hidden_words: 2, economy: 1 });
  configs.experimentsChangedAt += 1;
  game.server.lose('uea/fe');
  await game.time.advance(60_000);
  expect(variants(game, 'hidden_words', 'no_ads', 'economy')).toEqual([1, 1, 0]);
  await game.time.advance(60_000);
  expect(variants(game, 'hidden_words', 'no_ads', 'economy')).toEqual([2, 0, 1]);
  expect(game.ExperimentManager.doesExpExist('no_ads')).toBe(false);
  // Now all is known, also after a restart.
  const asked = calls(game, 'fe');
  const next = await play({ files: game.files, server: game.server, now: game.time.epoch() });
  await next.time.advance(120_000);
  expect(variants(next, 'hidden_words', 'no_ads', 'economy')).toEqual([2, 0, 1]);
  expect(calls(next, 'fe')).toBe(asked);
});

/** Another device of the player's has got another variant, at the time that is answered. */
function changeElsewhere({ server, User }: Game): number {
  const table = server.table<{ experiments: string; changedAt: number }>('experiments');
  const { experiments = '', changedAt = 0 } = table.get(User.getSyncId()) ?? {};
  const changed = {
    experiments: experiments.replace('hidden_words:2:1', 'hidden_words:2:0'),
    changedAt: changedAt + 1000,
  };
  table.set(User.getSyncId(), changed);
  return changed.changedAt;
}

test('variants from another device replace those here', async () => {
  const game = await play();
  const changedAt = changeElsewhere(game);
  game.GameSync.syncToServer(true);
  await game.time.advance(1000);
  expect(variants(game, 'hidden_words', 'profile_ftue')).toEqual([0, 1]);
  expect(game.ExperimentManager.lastUserExpUpdateAt).toBe(changedAt);
});

test('a new account has its game synced as soon as the worker has answered', async () => {
  const game = await startGame({ run: true });
  game.host.comeBack();
  await game.time.advance(12_000);
  expect([calls(game, 'fe'), calls(game, 'sg')]).toEqual([1, 1]);
  expect(game.User.shouldForceSyncGameObj.value).toBe(false);
});

test('a damaged file counts as a missing one, and the variants come back', async () => {
  const before = await play();
  const { files, server, time } = before;
  changeElsewhere(before);
  files.save(FILE, { data: '{"arr":[{"expName":"content"', modified: 0 });

  const game = await startGame({ run: true, files, server, now: time.epoch() });
  expect(JSON.parse(game.files.readText(FILE) ?? '').arr[0]).toMatchObject({ expName: 'content', chosenVariant: '0' });
  game.host.comeBack();
  await game.time.advance(25_000);
  expect(variants(game, 'hidden_words', 'profile_ftue')).toEqual([0, 1]);
});

test.each([
  { shares: '0.5,0.5', chances: [0.49], variant: 0 },
  { shares: '0.5,0.5', chances: [0.5], variant: 1 },
  { shares: '0.3,0.3', chances: [0.7], variant: 0 },
  // The share shrinks from 5 to 2 in 10: of five players, three move.
  { held: 0, shares: '0.2,0.8', chances: [0.59, 0.1], variant: 1 },
  { held: 0, shares: '0.2,0.8', chances: [0.6], variant: 0 },
  { held: 1, shares: '0.2,0.8', chances: [0], variant: 1 },
  { held: 1, shares: '0.5,0.25,0.25', chances: [0.4, 0.9], variant: 2 },
  { held: 1, shares: '0.5,0.2', chances: [0, 0.9], variant: 0 },
])('$held of [0.5,0.5] becomes $variant of [$shares] at the chances $chances', async ({ held, shares, ...rest }) => {
  await startGame();
  const { allocateVariant, readDefinitions, variantOf } = await import('./Experiment.ts');
  const [previous, next] = readDefinitions(`x:1:-1:1:1:[0.5,0.5];x:2:-1:1:0:[${shares}]`);
  if (!previous || !next) throw new Error('They were not read.');
  const chance = vi.spyOn(Math, 'random').mockImplementation(() => rest.chances.shift() ?? 0);
  allocateVariant(next, held === undefined ? undefined : { ...previous, chosenVariant: `${held}` });
  chance.mockRestore();
  expect(variantOf(next)).toBe(rest.variant);
});

test('an experiment that is switched off for the platform gives no variant, unless its version says so', async () => {
  await startGame({ settings: { platform: 'ios' } });
  const { allocateVariant, readDefinitions } = await import('./Experiment.ts');
  const all = readDefinitions('a:1:-1:1:0:[0,1];b:1:-1:0:1:[0,1];c:-1:-1:1:0:[0,1];');
  for (const one of all) allocateVariant(one);
  expect(all.map(({ chosenVariant }) => chosenVariant)).toEqual(['', '1', '1']);
});
