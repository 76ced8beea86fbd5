import * as GameEconomy from '../core/GameEconomy/index.ts';
import * as GameController from './GameController/index.ts';
import { Rewards } from './model/Rewards.ts';
import * as TrackUtil from './TrackUtil/index.ts';

/** How the wallet counts each type of reward. Its kinds of hints are 0 normal, 1 wind, 2 burst. */
const prizes: readonly { form: 'coins' | 'hints' | 'discount' | 'booster'; kind: number }[] = [
  { form: 'coins', kind: 0 },
  { form: 'hints', kind: 0 },
  { form: 'hints', kind: 1 },
  { form: 'hints', kind: 2 },
  { form: 'discount', kind: 0 },
  { form: 'discount', kind: 1 },
  { form: 'discount', kind: 2 },
  { form: 'booster', kind: 0 },
  { form: 'booster', kind: 1 },
];

/** This booster needs no button. */
const AUTO_WIND_HINT = 8;

// What is given.

/** Gives the player those rewards that he can use by now; the others are lost. */
export function grantReward({ rewards }: Rewards, source: string): void {
  for (const { rewardType, rewardQuantity } of rewards) {
    const prize = prizes[rewardType];
    if (!prize || !(isUnlocked(rewardType) || rewardType === AUTO_WIND_HINT)) continue;
    const { form, kind } = prize;
    if (form === 'coins') GameEconomy.addCash(rewardQuantity, source);
    if (form === 'hints') GameEconomy.addSpecialHints(kind, rewardQuantity, source);
    if (form === 'discount') GameEconomy.addSpecialHintDiscount(kind, rewardQuantity * 60, source);
    if (form === 'booster') GameEconomy.addBoosterHintTime(kind, rewardQuantity * 60, source);
  }
}

/** A hint is unlocked when it has its button. */
function isUnlocked(rewardType: number): boolean {
  const { showNormalHintButton, showWindHintButton, showBurstHintButton } = GameController;
  const buttons = [showNormalHintButton, showWindHintButton, showBurstHintButton];
  const { form, kind = -1 } = prizes[rewardType] ?? {};
  return form === 'coins' || Boolean(buttons[kind]?.());
}

/** The rewards that the player can use by now, or the fallback when there are none. Nobody is promised a booster. */
export function checkRewardsUnlocked(rewards: Rewards, fallback: Rewards): Rewards {
  const usable = Rewards.copy(rewards);
  usable.rewards = usable.rewards.filter(
    ({ rewardType }) => prizes[rewardType]?.form !== 'booster' && isUnlocked(rewardType),
  );
  return usable.rewards.length > 0 ? usable : fallback;
}

/** Wind hints have left the game: who is promised one gets a burst hint, unless there is one already. */
export function replaceRewardsForBurstHintExperiment(rewards: Rewards): Rewards {
  const replaced = Rewards.copy(rewards);
  for (const wind of [2, 5]) {
    const burst = wind + 1;
    const quantity = replaced.getRewardQuantity(wind);
    replaced.removeReward(wind);
    if (quantity && !replaced.getRewardQuantity(burst)) replaced.addReward(burst, quantity);
  }
  replaced.sort();
  return replaced;
}

// What the player has.

/** The wallet's number for the hint that a reward is about. */
export function getHintKind(rewardType: number): number {
  return prizes[rewardType]?.kind ?? -1;
}

/** 1 asks for normal hints, 2 for wind, 3 for burst hints. */
export function getSpecialHintInventory(rewardType: number): number {
  const { form, kind = -1 } = prizes[rewardType] ?? {};
  return (form === 'hints' && GameEconomy.specialHints.value[kind]) || 0;
}

/** In seconds; -1 when there is no discount. 4 asks for normal hints, 5 for wind, 6 for burst hints. */
export function getDiscountTimeLeft(rewardType: number): number {
  const { form, kind = -1 } = prizes[rewardType] ?? {};
  return form === 'discount' ? GameEconomy.getDiscountTimeLeft(kind) : -1;
}

export function isDiscountActive(rewardType: number): boolean {
  return getDiscountTimeLeft(rewardType) > 0;
}

/** In seconds; -1 when it isn't running. 7 is the boosted normal hint, 8 the wind hint that comes by itself. */
export function getBoosterTimeLeft(rewardType: number): number {
  const { form, kind = -1 } = prizes[rewardType] ?? {};
  return form === 'booster' ? GameEconomy.getRemainingBoosterTimeLeft(kind) : -1;
}

export function isBoosterActive(rewardType: number): boolean {
  return getBoosterTimeLeft(rewardType) > 0;
}

/** What all of it would cost in coins. */
export function getTotalEconomyValue(): number {
  const hints = GameEconomy.specialHints.peek();
  return hints.reduce((sum, count, kind) => sum + count * priceOf(kind), GameEconomy.cash.peek());
}

function priceOf(kind: number): number {
  const { normalHintCost, windHintCost, burstHintCost } = GameController;
  return [normalHintCost, windHintCost, burstHintCost][kind]?.peek() ?? 0;
}

// What the rows tell.

/** Coins, and hints of each kind: "120_2_0_1". */
export function getInventoryForTracking(): string {
  return [GameEconomy.cash.peek(), ...GameEconomy.specialHints.peek()].join('_');
}

function getInventoryTracking(): string {
  return `${getInventoryForTracking()}_${GameController.getCurrentPuzzleLevel()}`;
}

export function sendEconomyTracking(source: string, amount: number, purchase?: GameEconomy.Purchase): void {
  sendCashTracking(amount > 0 ? 'earn' : 'spend', source, 'coins', amount, purchase);
  if (purchase) TrackUtil.sendTracking('store', 'cash', 'grant', purchase.oid, purchase.pid);
}

export function sendSpecialHintsEconomyTracking(
  kind: number,
  change: number,
  source: string,
  { purchase, isBoosted, isDiscount }: GameEconomy.HintDetails = {},
): void {
  const hint = ['normal_hint', 'wind_hint', 'burst_hint'][kind];
  let label = change > 0 ? `free_${hint}` : 'inventory';
  if (isDiscount) label = `discount_${hint}`;
  if (isBoosted) label = kind === 1 ? 'awh' : `boosted_${hint}`;
  sendCashTracking(change < 0 ? 'spend' : 'earn', source, label, change * priceOf(kind), purchase);
}

/** A wind hint has come by itself. */
export function sendCustomCashSpendTracking(): void {
  sendCashTracking('spend', 'auto_applied_wind_hint', 'auto_applied', 0);
}

function sendCashTracking(
  kind: string,
  source: string,
  label: string,
  worth: number,
  purchase?: GameEconomy.Purchase,
): void {
  const what: [string, string, string] = purchase
    ? ['purchase', purchase.pid, purchase.dollarValue]
    : [kind, source, label];
  TrackUtil.sendCashTracking(...what, `${getTotalEconomyValue()}`, `${worth}`, getInventoryTracking());
}
