import { afterEach, expect, test, vi } from 'vitest';
import { type Game, startGame } from '../../../testing/startGame.ts';

/** The race on the river, as far as the frames ask. */
const race = vi.hoisted(() => ({ isRunning: false, event: undefined as unknown }));

vi.mock('../../riverRace/RiverRace.ts', async (importOriginal) => {
  const original = await importOriginal<typeof import('../../riverRace/RiverRace.ts')>();
  return {
    ...original,
    getIsEventStartedOnClient: () => race.isRunning,
    get riverRaceEventObj() {
      return race.event ?? original.riverRaceEventObj;
    },
  };
});

afterEach(() => {
  race.event = undefined;
});

async function start(now: string): Promise<Game> {
  const game = await startGame({ run: true, now });
  await game.time.advance(3000);
  return game;
}

test.each([
  ['2025-03-03T11:59:50Z', 'WN2024', 'SP2025'],
  ['2025-09-01T11:59:50Z', 'SU2025', 'FL2025'],
  ['2026-01-02T00:00Z', 'WN2025', 'WN2025'],
])('at %s it is %s, and shortly after %s', async (now, season, next) => {
  const { FramesLogic, time } = await start(now);
  expect(FramesLogic.seasonShownId()).toBe(season);
  await time.advance(10_000);
  expect(FramesLogic.seasonShownId()).toBe(next);
});

test('a season lasts until its last race is over; its best frame stays, and the next begins without', async () => {
  const game = await start('2025-03-03T11:59:50Z');
  const { FramesLogic, GameController, time } = game;
  race.isRunning = true;
  FramesLogic.updateTokensCollectedUsingWheels(74);
  await time.advance(60_000);
  FramesLogic.addToCurrentSeasonTokens(FramesLogic.state.tokensInCurrentRiverRace);
  const best = (seasonId: string, { FramesLogic } = game) => [
    FramesLogic.getBestFrameCollectedIdForSeasonId(seasonId),
    FramesLogic.getBestFrameCollectedNameForSeasonId(seasonId),
    FramesLogic.getBestFrameCollectedImageNameForSeasonId(seasonId),
  ];
  expect([FramesLogic.seasonShownId(), ...best('WN2024')]).toEqual(['WN2024', 2, 'Pine Cone Path', 'WN_2.png']);
  race.isRunning = false;
  await time.advance(2000);
  expect([FramesLogic.seasonShownId(), ...best('SP2025')]).toEqual(['SP2025', 0, '', '']);

  await GameController.saveData();
  const next = await startGame({ run: true, files: game.files, now: time.epoch() });
  expect(best('WN2024', next)).toEqual([2, 'Pine Cone Path', 'WN_2.png']);
  expect(next.FramesLogic.getSeasonsVisibleForUser().map((season) => season.getSeasonId())).toEqual([
    'WN2024',
    'SP2025',
    'SU2025',
    'FL2025',
  ]);
});

test('an account brings its frames along, also one that this game has no name for', async () => {
  const { FramesLogic, GameSyncSpecific, time } = await startGame({ run: true, now: '2025-03-10T10:00' });
  const restore = (cosfd: string, cusfd: string) =>
    GameSyncSpecific.handleGameSyncResponse(true, { g: JSON.stringify({ cosfd, cusfd }) });
  restore('SP2024:3-SU2024:99-FL2024:0-WN2024:1', 'SP2025:45');
  // Only now does the game know what season it is.
  await time.advance(3000);
  const frames = () =>
    FramesLogic.getSeasonsVisibleForUser().map((season) => {
      const id = season.getSeasonId();
      return `${id} ${FramesLogic.getBestFrameCollectedIdForSeasonId(id)} ${FramesLogic.getBestFrameCollectedNameForSeasonId(id)}`;
    });
  const all = ['SU2024 99 ', 'FL2024 0 ', 'WN2024 1 First Frost', 'SP2025 4 Daisy Chain'];
  expect(frames()).toEqual(all);
  restore('__proto__', 'toString:3');
  expect(frames()).toEqual(all);
  restore('', 'WN2024:500');
  expect(frames()[2]).toBe('WN2024 20 Snow Queen');
});

test('what an account has won is known by name, also when the servers tell of it before the game can read it', async () => {
  const { FramesLogic, GameSyncSpecific } = await startGame();
  GameSyncSpecific.handleGameSyncResponse(true, { g: JSON.stringify({ cosfd: 'WN2024:1', cusfd: 'SP2025:45' }) });
  const { load } = await import('../SeasonFrames.ts');
  await load();
  expect([
    FramesLogic.getBestFrameCollectedNameForSeasonId('WN2024'),
    FramesLogic.getBestFrameCollectedNameForSeasonId('SP2025'),
  ]).toEqual(['First Frost', 'Daisy Chain']);
});

test('all frames of the season are fetched, and of others those that somebody wears', async () => {
  const { FramesLogic } = await start('2025-03-10T10:00');
  const players = [{ gameSpecificData: { f: 'FL_7.png' } }, { gameSpecificData: {} }];
  race.event = { leaderboardData: { lbUsersMap: new Map(players.entries()) } };
  FramesLogic.updateLbFrames();
  const isFetched = (name: string) => FramesLogic.frameAssetsDownloadCheck(name, 1);
  expect(['SP_1.png', 'SP_20.png', 'FL_7.png', 'FL_8.png'].map(isFetched)).toEqual([true, true, true, false]);
  // A name comes from another player.
  expect(FramesLogic.getFrameImageProvider('constructor')).toContain('frames/default_SP');
});

test.each([
  ['2025-02-28T12:00Z', true],
  ['2025-02-27T12:00Z', false],
  ['2025-02-21T12:00Z', false],
])('a race that ends at %s is the last of its season: %s', async (end, isLast) => {
  const { FramesLogic } = await start('2025-02-19T10:00');
  race.event = { getEventEndTimestamp: () => new Date(end).getTime() / 1000 };
  expect(FramesLogic.isLastRiverRaceEventOfSeason()).toBe(isLast);
});
