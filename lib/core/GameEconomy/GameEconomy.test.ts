import { expect, test } from 'vitest';
import { startGame } from '../../testing/startGame.ts';

const purchase = { pid: 'coins_250', oid: 'GPA.1', dollarValue: '4.99' };

test.each([
  ['fills up to the limit', 99_900, 99, undefined, 99_999],
  ['refuses all of what would be too much', 99_900, 100, undefined, 99_900],
  ['takes in whatever was paid for', 99_900, 250, purchase, 100_150],
])('a full wallet %s, and the servers are told the same', async (_, before, amount, bought, after) => {
  const { GameEconomy } = await startGame();
  GameEconomy.cash.value = before;
  GameEconomy.addCash(amount, 'test', bought);
  expect(GameEconomy.cash.value).toBe(after);
  expect(GameEconomy.getEconomyObj().ci).toBe(`${after - before}`);
});

test('time for a discount or a booster is added to what is left, and is all there after a long break', async () => {
  const { GameEconomy, EconomySpecific, time } = await startGame();
  const left = () => [
    EconomySpecific.getDiscountTimeLeft('normal'),
    EconomySpecific.getBoosterTimeLeft('autoWindHint'),
  ];
  const extend = () => {
    GameEconomy.addSpecialHintDiscount('normal', 600, 'test');
    GameEconomy.addBoosterHintTime('wind', 600, 'test');
  };
  extend();
  await time.advance(100_000);
  extend();
  expect(left()).toEqual([1100, 1100]);
  await time.advance(5_000_000);
  expect(left()).toEqual([-1, -1]);
  // Nobody has cleared the old times yet.
  extend();
  expect(left()).toEqual([600, 600]);
});

test('no discount lasts longer because the clock is set back, while the game is open or closed', async () => {
  const first = await startGame({ run: true });
  first.host.comeBack();
  first.GameEconomy.addSpecialHintDiscount('normal', 600, 'test');
  await first.time.advance(100_000);
  first.time.setEpoch(first.time.epoch() - 3_600_000);
  await first.time.advance(1000);
  expect(first.EconomySpecific.getDiscountTimeLeft('normal')).toBe(500);
  first.host.leave();
  const { EconomySpecific } = await startGame({ run: true, files: first.files, now: first.time.epoch() - 3_600_000 });
  expect(EconomySpecific.getDiscountTimeLeft('normal')).toBe(500);
});
