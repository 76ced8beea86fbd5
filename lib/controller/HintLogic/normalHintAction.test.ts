import { signal } from '@preact/signals';
import { afterEach, expect, test, vi } from 'vitest';
import { startGame } from '../../testing/startGame.ts';

const HINTS = './index.ts';
const SCREEN = '../GameUIController/index.ts';
const WALLET = '../../coreQV/supplemental/gamemodel/GameEconomy.ts';
const STOCK = '../../gamespecific/EconomySpecific.ts';

afterEach(() => {
  for (const module of [HINTS, SCREEN, WALLET, STOCK]) vi.doUnmock(module);
});

/** A puzzle with a letter to reveal, and a player with so many coins and hints. */
async function play({ coins = 0, hints = 0, active = [] as number[] }) {
  const cash = signal(coins);
  const told: string[] = [];
  const move = (amount: number, source: string) => {
    // A full wallet takes nothing in.
    if (cash.value + amount <= 99_999) cash.value += amount;
    told.push(`${source} ${amount}`);
  };
  vi.doMock(WALLET, async (original) => ({
    ...(await original<object>()),
    cash,
    addCash: move,
    useCash: (amount: number, source: string) => move(-amount, source),
    useSpecialHints: (_: number, source: string) => told.push(`${source} from stock`),
  }));
  const isActive = (reward: number) => active.includes(reward);
  vi.doMock(STOCK, () => ({
    getSpecialHintInventory: () => hints,
    isDiscountActive: isActive,
    isBoosterActive: isActive,
  }));
  vi.doMock(SCREEN, () => ({ normalHintButtonEnabled: () => true, isDailyChallengeScreen: () => false }));
  vi.doMock(HINTS, () => ({
    isHintPlaying: signal(false),
    getHintPos: () => ({ p: 4, w: 'CAT', wi: 0, li: 0 }),
    nonBoostedNormalHint: (kind: string) => told.push(kind),
    boostedNormalHint: (kind: string) => told.push(`boosted ${kind}`),
  }));
  await startGame();
  const { normalHintAction } = await import('./normalHintAction.ts');
  const stage = { answerWordKeys: {}, openStore: (source: string) => void told.push(source) };
  return { told, cash, reveal: (source?: 'notif') => normalHintAction(stage, source) };
}

const DISCOUNT = 4;
const BOOSTER = 7;

test.each([
  [{ coins: 100 }, ['normal_hint -100', 'coins']],
  [{ coins: 100, hints: 1 }, ['normal_hint from stock', 'inventory']],
  [{ coins: 99 }, ['ooc_normal_hint']],
  [{ coins: 50, active: [DISCOUNT] }, ['discount_normal_hint -50', 'coins']],
  [{ coins: 100, active: [DISCOUNT, BOOSTER] }, ['boosted_normal_hint -100', 'boosted coins']],
])('with %j a hint leads to %j, and the next one waits for its end', async (player, steps) => {
  const { told, reveal } = await play(player);
  reveal();
  expect(told).toEqual(steps);
  if (steps.length > 1) reveal();
  expect(told).toEqual(steps);
});

test.each([0, 30, 5000, 99_950, 99_999])('a hint that greets the player costs nothing with %i coins', async (coins) => {
  const { told, cash, reveal } = await play({ coins, active: [BOOSTER] });
  reveal('notif');
  expect(cash.value).toBe(coins);
  expect(told.toSorted()).toEqual(['normal_hint_notif -100', 'normal_hint_notif 100', 'notif']);
});
