import { expect, test } from 'vitest';
import { type Game, startGame } from '../testing/startGame.ts';

function rewardsOf({ Rewards }: Game, text: string) {
  const rewards = new Rewards();
  rewards.parseRewardString(text);
  return rewards;
}

test.each([
  ['10-0-0-0-0-0-0', '10-0-0-0-0-0-0'],
  ['25', '25-0-0-0-0-0-0'],
  ['a_12', '12-0-0-0-0-0-0'],
  ['-3-2', '0-3-2-0-0-0-0'],
  ['5-5-5-5-5-5-5', '5-5-5-0-0-0-0'],
  ['x--1', '0-0-1-0-0-0-0'],
])('the rewards %s are %s', async (text, rewards) => {
  expect(`${rewardsOf(await startGame(), text)}`).toBe(rewards);
});

test.each([
  // Coins, normal hints, burst hints, their discount, a boosted normal hint and an automatic wind hint.
  [2, '10-0-0-0-0-0-0', [10, 0, 0, -1, -1, 60]],
  [4, '10-1-0-0-0-0-0', [10, 1, 0, -1, 60, 60]],
  [11, '10-1-0-2-0-0-0', [10, 1, 2, 1200, 60, 60]],
])('in level %i a player can use %s', async (level, usable, held) => {
  const game = await startGame();
  const { EconomySpecific, GameController, GameEconomy } = game;
  GameController.currentLevelToShow.value = level;
  const rewards = rewardsOf(game, '10-1-0-2');
  expect(`${EconomySpecific.checkRewardsUnlocked(rewards, rewards)}`).toBe(usable);

  for (const text of ['10-1-0-2', '------20-1-1']) EconomySpecific.grantReward(rewardsOf(game, text), 'test');
  expect([
    GameEconomy.cash.value,
    EconomySpecific.getSpecialHintInventory('normal'),
    EconomySpecific.getSpecialHintInventory('burst'),
    EconomySpecific.getDiscountTimeLeft('burst'),
    EconomySpecific.getBoosterTimeLeft('boostedNormalHint'),
    EconomySpecific.getBoosterTimeLeft('autoWindHint'),
  ]).toEqual(held);
});

test.each([
  ['10-0-2', 'coins 10, burstHint 2'],
  ['0-0-2-1', 'burstHint 1'],
  ['0-0-0-1-0-20', 'burstHintDiscount 20, burstHint 1'],
])('a player who is promised %s gets no wind hint, and sees the rewards in their order', async (promised, shown) => {
  const game = await startGame();
  const { rewards } = game.EconomySpecific.replaceRewardsForBurstHintExperiment(rewardsOf(game, promised));
  expect(rewards.map(({ rewardType, rewardQuantity }) => `${rewardType} ${rewardQuantity}`).join(', ')).toBe(shown);
});

test('the rows tell what coins and hints came from, went to and are worth', async () => {
  const { GameEconomy, GameController, User, server, host, time } = await startGame({ run: true });
  GameController.puzzleData.currentPuzzle = 37;
  GameEconomy.addSpecialHints('burst', 1, 'daily_reward');
  GameEconomy.useCash(50, 'normal_hint');
  GameEconomy.addCash(250, 'purchase', { pid: 'coins_250', oid: 'GPA.1', dollarValue: '4.99' });
  host.comeBack();
  await time.advance(70_000);
  const rows = server.tables.tracked.of(User.getTrackingId());
  const told = rows.map((row) => row.split(':').slice(1, 8).join(' ')).filter((row) => /^(cash|store) /.test(row));
  expect(told).toEqual([
    'cash earn daily_reward free_burst_hint 400 200 200_0_0_1_37',
    'cash purchase coins_250 4.99 600 250 400_0_0_1_37',
    'cash spend normal_hint coins 350 -50 150_0_0_1_37',
    'store cash grant GPA.1 coins_250  ',
  ]);
});
