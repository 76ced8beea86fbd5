import * as GameEconomy from '../core/GameEconomy/index.ts';
import * as GameController from './GameController/index.ts';
import { type Booster, Rewards, type RewardType } from './model/Rewards.ts';
import * as TrackUtil from './TrackUtil/index.ts';

type HintKind = GameEconomy.HintKind;

/** What the wallet makes of each reward. */
export const prizes = {
  coins: { form: 'coins' },
  normalHint: { form: 'hints', kind: 'normal' },
  windHint: { form: 'hints', kind: 'wind' },
  burstHint: { form: 'hints', kind: 'burst' },
  normalHintDiscount: { form: 'discount', kind: 'normal' },
  windHintDiscount: { form: 'discount', kind: 'wind' },
  burstHintDiscount: { form: 'discount', kind: 'burst' },
  boostedNormalHint: { form: 'booster', kind: 'normal' },
  autoWindHint: { form: 'booster', kind: 'wind' },
} as const satisfies Record<RewardType, object>;

// What is given.

/** Gives those rewards that the player can use by now; the others are lost. */
export function grantReward({ rewards }: Rewards, source: string): void {
  for (const { rewardType, rewardQuantity } of rewards) {
    // The wind that comes by itself needs no button.
    if (!isUnlocked(rewardType) && rewardType !== 'autoWindHint') continue;
    const prize = prizes[rewardType];
    if (prize.form === 'coins') GameEconomy.addCash(rewardQuantity, source);
    if (prize.form === 'hints') GameEconomy.addSpecialHints(prize.kind, rewardQuantity, source);
    if (prize.form === 'discount') GameEconomy.addSpecialHintDiscount(prize.kind, rewardQuantity * 60, source);
    if (prize.form === 'booster') GameEconomy.addBoosterHintTime(prize.kind, rewardQuantity * 60, source);
  }
}

/** A hint is unlocked when it has its button. */
function isUnlocked(rewardType: RewardType): boolean {
  const prize = prizes[rewardType];
  if (prize.form === 'coins') return true;
  const { showNormalHintButton, showWindHintButton, showBurstHintButton } = GameController;
  return { normal: showNormalHintButton, wind: showWindHintButton, burst: showBurstHintButton }[prize.kind]();
}

/** The rewards that the player can use by now, or the fallback when there are none. Nobody is promised a booster. */
export function checkRewardsUnlocked(rewards: Rewards, fallback: Rewards): Rewards {
  const usable = Rewards.copy(rewards);
  usable.rewards = usable.rewards.filter(
    ({ rewardType }) => prizes[rewardType].form !== 'booster' && isUnlocked(rewardType),
  );
  return usable.rewards.length > 0 ? usable : fallback;
}

/** What of a promised reward the player can use by now; a few coins, when that is nothing. */
export function getUsableRewards(rewards: Rewards): Rewards {
  return checkRewardsUnlocked(replaceRewardsForBurstHintExperiment(rewards), Rewards.parse('25'));
}

/** Wind hints have left the game: a promised one becomes a burst hint, unless there is one already. */
export function replaceRewardsForBurstHintExperiment(rewards: Rewards): Rewards {
  const replaced = Rewards.copy(rewards);
  const pairs = [
    ['windHint', 'burstHint'],
    ['windHintDiscount', 'burstHintDiscount'],
  ] as const;
  for (const [wind, burst] of pairs) {
    const quantity = replaced.getRewardQuantity(wind);
    replaced.removeReward(wind);
    if (quantity && !replaced.getRewardQuantity(burst)) replaced.addReward(burst, quantity);
  }
  replaced.sort();
  return replaced;
}

// What the player has.

export function getSpecialHintInventory(kind: HintKind): number {
  return GameEconomy.specialHints.value[GameEconomy.hintKinds.indexOf(kind)] ?? 0;
}

/** In seconds; -1 when there is none. */
export function getDiscountTimeLeft(kind: HintKind): number {
  return GameEconomy.getDiscountTimeLeft(kind);
}

export function isDiscountActive(kind: HintKind): boolean {
  return getDiscountTimeLeft(kind) > 0;
}

/** In seconds; -1 when it isn't running. */
export function getBoosterTimeLeft(booster: Booster): number {
  return GameEconomy.getRemainingBoosterTimeLeft(prizes[booster].kind);
}

export function isBoosterActive(booster: Booster): boolean {
  return getBoosterTimeLeft(booster) > 0;
}

/** What all of it would cost in coins. */
export function getTotalEconomyValue(): number {
  const hints = GameEconomy.specialHints.peek();
  return GameEconomy.hintKinds.reduce((sum, kind, i) => sum + (hints[i] ?? 0) * priceOf(kind), GameEconomy.cash.peek());
}

function priceOf(kind: HintKind): number {
  const { normalHintCost, windHintCost, burstHintCost } = GameController;
  return { normal: normalHintCost, wind: windHintCost, burst: burstHintCost }[kind].peek();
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
  kind: HintKind,
  change: number,
  source: string,
  { purchase, isBoosted, isDiscount }: GameEconomy.HintDetails = {},
): void {
  const hint = `${kind}_hint`;
  let label = change > 0 ? `free_${hint}` : 'inventory';
  if (isDiscount) label = `discount_${hint}`;
  if (isBoosted) label = kind === 'wind' ? 'awh' : `boosted_${hint}`;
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
