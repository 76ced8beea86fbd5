import { afterEach, expect, test, vi } from 'vitest';
import { type Game, startGame } from '../../../testing/startGame.ts';

afterEach(() => void vi.unstubAllEnvs());

const open = ({ DailyRewardsController }: Game) => DailyRewardsController.calculateAndSetNextClaimData();

/** What the player does before the game is killed. */
const deeds: Record<string, (game: Game) => void> = {
  open,
  pick(game) {
    open(game);
    // Two fingers at once.
    game.DailyRewardsController.grantDailyReward('left');
    game.DailyRewardsController.grantDailyReward('right');
  },
};

/**
 * "2 10:00, 3 09:00 pick": when the game is started in March, and what the player does then. A time zone before a day is
 * that of a journey. The last game goes on.
 */
async function live(diary: string, prepare?: (game: Game) => void): Promise<Game> {
  let last: Game | undefined;
  for (const entry of diary.split(', ')) {
    const [, zone, day = '', time, deed = ''] = entry.match(/^(\S+\/\S+ )?(\d+) (\S+) ?(\w*)$/) ?? [];
    if (zone) vi.stubEnv('TZ', zone.trim());
    const now = `2026-03-${day.padStart(2, '0')}T${time}`;
    const game: Game = await startGame({ run: true, now, files: last?.files, server: last?.server });
    if (!last) {
      // Long enough to hear of all experiments.
      game.host.comeBack();
      await game.time.advance(25_000);
      prepare?.(game);
    }
    deeds[deed]?.(game);
    await game.GameController.saveData();
    last = game;
  }
  if (!last) throw new Error('An empty diary.');
  return last;
}

/** Whether the popup comes by itself, which day of the streak comes next, and how many coins there are. */
function found({ DailyRewardsController: { isAutoTriggeredAnim, state }, GameEconomy }: Game) {
  return [isAutoTriggeredAnim(), state.nextDailyBonusRewardDay, GameEconomy.cash.value];
}

test.each([
  ['2 10:00', [false, 1, 200]],
  ['2 23:59, 3 00:00', [true, 1, 200]],
  ['2 10:00, 3 10:00 pick', [false, 2, 210]],
  // Killed before a box was picked: it waits behind the button.
  ['2 10:00, 3 10:00 open, 3 11:00', [false, 2, 200]],
  ['2 10:00, 3 10:00 open, 3 11:00 pick, 3 12:00 pick', [false, 2, 210]],
  // The day after counts, however late the claim was, and also when none was made.
  ['2 10:00, 3 23:59 pick, 4 00:00', [true, 2, 210]],
  ['2 10:00, 3 10:00, 4 10:00', [true, 2, 200]],
  // A missed day ends the streak, but the gifts go on.
  ['2 10:00, 3 10:00 pick, 5 10:00', [true, 1, 210]],
  ['2 10:00, 3 10:00 pick, 5 10:00 pick', [false, 2, 230]],
  // The phone's clock was ahead for a while. What was a day's gift then isn't given again.
  ['2 10:00, 20 10:00 pick, 3 10:00, 4 10:00', [true, 2, 210]],
  ['2 10:00, 3 10:00 pick, 2 10:00, 3 10:00 pick', [false, 2, 210]],
  ['2 10:00, 3 10:00 pick, 4 10:00 pick, 2 10:00, 3 10:00 pick, 4 10:00 pick, 5 10:00', [true, 3, 230]],
  ['2 10:00, 3 10:00 pick, 4 10:00, 3 10:00 pick, 4 10:00 pick', [false, 3, 230]],
])('%s', async (diary, state) => {
  expect(found(await live(diary))).toEqual(state);
});

test.each([
  ['opened after a restart', '2 10:00, 3 09:00, 3 10:00 open, 3 11:00 open'],
  ['never opened', '2 10:00, 3 09:00, 3 10:00, 4 10:00, 4 11:00'],
])('a milestone pays once: %s', async (_, diary) => {
  const game = await live(diary, ({ DailyRewardsController, GameController }) => {
    GameController.puzzleData.currentPuzzle = 11;
    DailyRewardsController.state.nextDailyBonusRewardDay = 7;
  });
  const { GameEconomy } = game;
  expect([GameEconomy.cash.value, ...GameEconomy.specialHints.value]).toEqual([215, 1, 0, 0]);
  expect(GameEconomy.specialHintDiscountTime.value.at(-1)).toBeGreaterThan(0);
  expect(game.DailyRewardsController.getStreak()).toBe(7);
});

test('at midnight an open popup still pays for its day, and the new day has its own gift', async () => {
  const game = await live('2 10:00, 3 23:58');
  const { time, DailyRewardsController } = game;
  open(game);
  await time.advance(180_000);
  expect(found(game)).toEqual([true, 2, 200]);
  DailyRewardsController.grantDailyReward('center');
  expect(DailyRewardsController.isRewardClaimedForToday()).toBe(false);
  deeds.pick?.(game);
  expect(found(game)).toEqual([false, 3, 230]);
  expect(DailyRewardsController.state.lastClaimedGiftBox).toBe('left');
});

test('a day that ends while the player is in a puzzle counts too', async () => {
  const game = await live('2 10:00, 3 23:58');
  await game.time.advance(180_000);
  expect(found(game)).toEqual([true, 2, 200]);
});

test.each([
  'Europe/Madrid 28 10:00, 29 00:30 pick, 30 23:30 pick, 31 10:00 pick',
  'Europe/Madrid 27 10:00, 28 23:30 pick, 29 23:30 pick, 30 00:30 pick',
  'America/New_York 2 10:00, 3 10:00 pick, Asia/Tokyo 4 20:00 pick, 5 01:00 pick, 6 23:00 pick',
  'Asia/Tokyo 2 10:00, 3 23:00 pick, America/New_York 3 20:00 pick, 4 10:00 pick, 5 10:00 pick',
])('no day of a streak is lost or counts twice: %s', async (diary) => {
  expect((await live(diary)).DailyRewardsController.getStreak()).toBe(3);
});

test.each([
  // Today's wasn't claimed elsewhere, was claimed there, and what the servers say is old.
  ['2026-03-03T00:00', 5, [true, 5]],
  ['2026-03-04T00:00', 5, [false, 5]],
  ['2026-03-02T00:00', 5, [true, 1]],
  ['1970-01-01T00:00', 0, [true, 1]],
])('after a login that says %s, day %i', async (next, day, state) => {
  const game = await live('2 10:00, 3 10:00');
  game.DailyRewardsController.handleGameSyncResponse(new Date(next).getTime() / 1000, day);
  expect(found(game).slice(0, 2)).toEqual(state);
  expect(game.DailyRewardsController.shouldSurfaceDailyRewards()).toBe(state[0]);
});

test('a gift that a login has brought counts for its day, and the next day has one too', async () => {
  const game = await live('2 10:00');
  game.DailyRewardsController.handleGameSyncResponse(new Date('2026-03-02T00:00').getTime() / 1000, 5);
  deeds.pick?.(game);
  game.time.setEpoch(game.time.epoch() + 86_400_000);
  await game.time.advance(1000);
  expect(found(game)).toEqual([true, 6, 210]);
});

test.each([
  ['drm,3-5:2:1:2:3;dr,1:0-2', [3, 5, 7, 9], 2],
  ['drm,3-5:2:1;dr,1:x', [0, 7, 15, 30], 14],
  ['drm,3-5:0:1:2:3;dr,', [0, 7, 15, 30], 14],
  ['drm,5-3:2:1:2:3', [0, 7, 15, 30], 14],
])('the servers say %s, which counts unless it is damaged', async (r, milestones, gifts) => {
  const files = { '/flutter-27-local-QVRuntime.json': JSON.stringify({ r }) };
  const { DailyRewardsController } = await startGame({ run: true, files });
  DailyRewardsController.state.nextDailyBonusRewardDay = 4;
  expect(DailyRewardsController.getCurrentFourMilestonesForUI(false)).toEqual(milestones);
  expect(DailyRewardsController.state.dailyRewards.split(':')).toHaveLength(gifts);
});
