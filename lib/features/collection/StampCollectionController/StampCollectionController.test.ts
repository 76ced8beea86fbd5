import { expect, test } from 'vitest';
import { type Game, startGame } from '../../../testing/startGame.ts';

const inStampVariant = { daily_challenge: 1, stamp_collection: 1 };

/** A player who has come to a level. */
async function start(level: number, options: Parameters<typeof startGame>[0] = {}): Promise<Game> {
  const game = await startGame({ run: true, experiments: inStampVariant, ...options });
  game.GameController.puzzleData.currentPuzzle = level;
  game.GameController.updateCountryValues();
  game.StampCollectionController.updateCompletedSets();
  return game;
}

test('the stamp and its set come with the last level of the country, and the album celebrates them once', async () => {
  const game = await start(45);
  const { StampCollectionController, GameController, completion } = game;
  const bahamas = () => [
    StampCollectionController.isStampActive('BS'),
    StampCollectionController.isStampCollected('BS'),
    StampCollectionController.isSetCompleteForCountryCode('BS'),
    StampCollectionController.shouldShowDotNotif(),
  ];
  expect(bahamas()).toEqual([true, false, false, false]);
  completion.completePuzzle();
  expect(bahamas()).toEqual([false, true, true, true]);
  expect(StampCollectionController.getLastCompletedSetNameForToaster()).toBe('Setting Sail');
  StampCollectionController.markStampScreenVisited();
  await GameController.saveData();

  const next = await startGame({ run: true, files: game.files });
  expect(next.StampCollectionController.shouldShowDotNotif()).toBe(false);
  expect(next.StampCollectionController.getLastCompletedSetNameForToaster()).toBe('');
});

test('sets that were completed on another device are not celebrated again', async () => {
  const old = await start(111);
  const settle = async ({ logIn, host, time, GameSync }: Game) => {
    host.comeBack();
    await time.advance(25_000);
    logIn();
    await time.advance(25_000);
    GameSync.syncToServer(true);
    await time.advance(25_000);
  };
  await settle(old);
  const { StampCollectionController, GameController, ...game } = await start(1, { server: old.server });
  await settle({ StampCollectionController, GameController, ...game });
  expect(GameController.puzzleData.currentPuzzle).toBe(111);
  expect(StampCollectionController.saveData().scm).toEqual({ 'Setting Sail': 2, 'Once Upon a Time': 2 });
  expect(StampCollectionController.getLastCompletedSetNameForToaster()).toBe('');
});

test.each([
  { level: 1, countries: ['BR', 'PH'], missing: ['GB', 'EC'] },
  { level: 186, countries: ['BR', 'PH', 'GB', 'IN'], missing: ['AR', 'EC'] },
  { level: 2000, countries: ['BR', 'EC'], missing: [] },
])('on level $level the pictures of the sets at hand and the next two are fetched', async ({ level, ...codes }) => {
  const { StampCollectionController } = await start(level);
  const isFetched = (code: string) => StampCollectionController.versionCheck(`${code}_1_active.png`, 1);
  expect(codes.countries.every(isFetched)).toBe(true);
  expect(codes.missing.some(isFetched)).toBe(false);
});

test.each([
  { solved: 10, ftue_v3: 1, isDue: true },
  { solved: 45, ftue_v3: 1, isDue: false },
  { solved: 44, ftue_v3: 0, isDue: false },
  { solved: 45, ftue_v3: 0, isDue: true },
])('after level $solved with ftue_v3 $ftue_v3, a stamp is explained: $isDue', async ({ solved, ftue_v3, isDue }) => {
  const { StampCollectionController, completion, time } = await start(solved, {
    experiments: { ...inStampVariant, ftue_v3 },
  });
  await time.advance(1000);
  completion.completePuzzle();
  expect(StampCollectionController.shouldShowStampCollectionFtue()).toBe(isDue);
  StampCollectionController.openStampOverlay('IT');
  expect(StampCollectionController.shouldShowStampCollectionFtue()).toBe(false);
});
